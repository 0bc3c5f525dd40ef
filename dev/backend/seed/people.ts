import { addDays, momentOf, today } from "../calendar";
import { fundNamed } from "../funds/funds";
import { latestNews } from "../funds/news";
import { bankOf } from "../trading/banks";
import { type Card, type Client, newCard, newClient, type RiskResult } from "../world/Client";
import { idCardOf, newUser, type User, type WatchList } from "../world/User";
import { sendEarlierMessages } from "./earlierMessages";
import { createFunds } from "./funds";

/** The initial passwords of all users, for logins and for trades. */
const LOGIN_PASSWORD = "orange2024";
const TRADE_PASSWORD = "246810";

interface Person {
  name: string;
  certificateNo: string;
  /** "" for a person who hasn't registered with the app. */
  nickName: string;
  user?: Partial<User>;
  /** The data of the fund account. `undefined` for a person without a fund account. */
  client?: Partial<Client> & { expireDate?: string };
  /** Whether the fund account was opened elsewhere and isn't linked to the user yet. */
  isUnlinked?: boolean;
}

/** The nth person has the mobile number 138000000nn. docs/simulated-users.md describes them all. */
function people(): Person[] {
  return [
    {
      name: "林青山",
      certificateNo: "900101198806120038",
      nickName: "青山",
      user: {
        avatar: "/files/user/avatars/qingshan.svg",
        collections: latestNews(9, "").flatMap(({ articleId }, index) => (index % 3 === 1 ? [articleId] : [])),
        logins: { wechat: "union-wechat-qingshan", huaweiId: "huawei-qingshan", appleId: "apple-qingshan" },
        membership: { level: 3, locked: false, closed: false, points: 208, doneTasks: [] },
        watchList: watchListOf([
          "岚石机器人产业混合A",
          "岚石科技前沿混合A",
          "岚石科创50ETF联接A",
          "岚石黄金ETF联接A",
          "岚石纳斯达克100指数(QDII)A",
          "岚石现金宝货币A",
          "岚石长期价值两年定期开放混合A",
          "岚石龙头精选股票A",
          "岚石短债债券A",
          "岚石中证医疗指数A",
        ]),
      },
      client: { cards: [{ ...card("JH01", 1), remitAdded: true }, card("ZH01", 1), card("YS01", 1)] },
    },
    { name: "陈新禾", certificateNo: "900101199603180043", nickName: "新禾" },
    {
      name: "周远航",
      certificateNo: "900101199109070076",
      nickName: "远航",
      user: { configItems: { openClient: halfwayDraft("周远航", "900101199109070076") } },
    },
    { name: "沈归舟", certificateNo: "900101198501230092", nickName: "归舟", client: {}, isUnlinked: true },
    {
      name: "许知夏",
      certificateNo: "900101199007150104",
      nickName: "知夏",
      client: { bankCardAuthed: false, cards: [] },
      isUnlinked: true,
    },
    {
      name: "何一鸣",
      certificateNo: "900101199311300138",
      nickName: "一鸣",
      user: { idCardImages: {} },
      client: { ocrStatus: "0" },
    },
    { name: "罗锦书", certificateNo: "900101198702260140", nickName: "锦书", client: { ocrStatus: "2" } },
    { name: "唐越", certificateNo: "900101199505040178", nickName: "阿越", client: { ocrStatus: "4" } },
    {
      name: "冯晚晴",
      certificateNo: "900101198208190183",
      nickName: "晚晴",
      client: { expireDate: addDays(today(), -20).replaceAll("-", "") },
    },
    { name: "高云起", certificateNo: "900101199810120211", nickName: "云起", client: { risk: undefined } },
    { name: "宋念慈", certificateNo: "900101197903210225", nickName: "念慈", client: { risk: riskOf("03", 380) } },
    { name: "贺兰舟", certificateNo: "900101198304080259", nickName: "兰舟", client: { status: "closing" } },
    { name: "袁静姝", certificateNo: "900101197609170269", nickName: "静姝", client: { status: "closed" } },
    { name: "蒋行远", certificateNo: "900101199212250294", nickName: "行远", user: { custBelongTo: "2" } },
    { name: "苗安然", certificateNo: "900101196802020305", nickName: "安然", client: { risk: riskOf("01", 90) } },
    { name: "石磊", certificateNo: "900101198906110339", nickName: "石头", user: { wrongPasswords: 5 }, client: {} },
    { name: "方若谷", certificateNo: "900101199404280359", nickName: "若谷", client: { wrongTradePasswords: 5 } },
    { name: "夏初", certificateNo: "90010119970606036X", nickName: "初夏", client: { tradePasswordExpired: true } },
    { name: "庄晓梦", certificateNo: "900101200101090385", nickName: "晓梦", user: { needsCaptcha: true } },
    { name: "秦朗", certificateNo: "900101198607300415", nickName: "小秦", client: { risk: riskOf("02", 30) } },
    { name: "郑怀瑾", certificateNo: "900101197405140439", nickName: "", client: {} },
    { name: "程见秋", certificateNo: "90010119871023046X", nickName: "见秋", client: {} },
    {
      name: "顾长川",
      certificateNo: "900101197505180470",
      nickName: "长川",
      client: {
        cards: [card("WJ01", 23)],
        risk: riskOf("05", 60),
        accreditedInvestor: true,
        accreditedApprovalStatus: "1",
      },
    },
  ];
}

export function firstUsers(): Record<string, User> {
  const users = people().flatMap((person, index) => (person.nickName ? [userOf(person, index + 1)] : []));
  return Object.fromEntries(users.map((user) => [user.mobile, user]));
}

export function firstClients(): Record<string, Client> {
  const clients = people().flatMap((person, index) => (person.client ? [clientOf(person, index + 1)] : []));
  return Object.fromEntries(clients.map((client) => [client.clientNo, client]));
}

function userOf({ name, certificateNo, nickName, user, client, isUnlinked }: Person, number: number): User {
  const result: User = {
    ...newUser(10_000 + number, mobileOf(number)),
    password: LOGIN_PASSWORD,
    nickName,
    idCard: idCardOf(name, certificateNo),
    ordersReadAt: addDays(today(), -2),
    idCardImages: { front: "/files/user/id-card-front.svg", back: "/files/user/id-card-back.svg" },
    clientNo: client && !isUnlinked ? clientNoOf(number) : undefined,
    ...user,
  };
  sendEarlierMessages(result);
  return result;
}

function clientOf({ name, certificateNo, client = {} }: Person, number: number): Client {
  const { expireDate, ...more } = client;
  const { ethnicity: _, ...idCard } = idCardOf(name, certificateNo);
  const details = {
    ...idCard,
    expireDate: expireDate ?? idCard.expireDate,
    mobile: mobileOf(number),
    certificateType: "0",
    nationality: "CN",
    ...homeAndWork,
  };
  return {
    ...newClient(clientNoOf(number), details, TRADE_PASSWORD),
    risk: riskOf("04", 120),
    cards: [card("JH01", number)],
    ...more,
  };
}

const homeAndWork = {
  vocationCode: "V12",
  contactAddress: "上海市黄浦区滨江大道88号2单元301室",
  province: "310000",
  city: "310100",
  county: "310101",
  street: "滨江大道88号2单元301室",
  creditRecord: "诚信记录良好",
  badCreditRecord: false,
  taxesType: "1",
  actualCtrlSelf: true,
  beneficiarySelf: true,
};

function mobileOf(number: number): string {
  return `138${String(number).padStart(8, "0")}`;
}

function clientNoOf(number: number): string {
  return String(600_000 + number);
}

/** Creates a bank card. Its number is the bank's prefix, zeros, and `number`, the owner's position in `people`. */
function card(bankSerial: string, number: number): Card {
  const bankCardNo = bankOf({ bankSerial }).prefix + String(number).padStart(13, "0");
  return newCard({ bankSerial, bankCardNo, bankMobile: mobileOf(number) });
}

function riskOf(ability: string, daysAgo: number): RiskResult {
  const day = addDays(today(), -daysAgo);
  const answer = Array(15)
    .fill("ABCDE"[Number(ability) - 1])
    .join("|");
  return { ability, answer, day, expiresOn: addDays(day, 365) };
}

/** Returns a watch list that the app has uploaded three times, the last time a month ago. */
function watchListOf(names: string[]): WatchList {
  const updatedAt = `${addDays(today(), -30)} 20:15:00`;
  const newest = momentOf(addDays(today(), -30), 20 * 60);
  const funds = createFunds();
  const codes = names.map((name) => fundNamed(funds, name).code);
  return { version: 3, updatedAt, items: codes.map((code, index) => ({ code, createTime: newest - index * 60_000 })) };
}

/** Returns the saved draft of an account opening that lacks only the bank card and the trade password. */
function halfwayDraft(name: string, certificateNo: string): string {
  const { ethnicity: _, ...idCard } = idCardOf(name, certificateNo);
  return JSON.stringify({
    ...idCard,
    ...homeAndWork,
    nationality: "CN",
    selfControll: true,
    historyIdCard: true,
    historyUserBasicsInfo: true,
    idCardFrontPath: "/files/user/id-card-front.svg",
    idCardBackPath: "/files/user/id-card-back.svg",
  });
}
