import { now, type Time } from "../calendar";

/** A person who has registered. Passwords are plain, to be read and changed: nobody real has one here. */
export interface User {
  uid: number;
  /** "" until one is bound, after a first login with an account elsewhere. */
  mobile: string;
  password: string;
  wrongPasswords: number;
  nickName: string;
  avatar: string;
  /** Accounts elsewhere with which the user logs in, by kind. */
  logins: Partial<Record<LoginKind, string>>;
  /** The client whose fund account is linked. */
  clientNo?: string;
  /** "2" for somebody who invests with the house through another company. */
  custBelongTo?: string;
  /** What is recognised on the identity cards that this user photographs. */
  idCard: IdCard;
  /** The photographs' addresses. */
  idCardImages: { front?: string; back?: string };
  /** Each SMS code has to be asked for with a passed captcha. */
  needsCaptcha?: boolean;
  /** Texts that the app keeps here, by key. */
  configItems: Record<string, string>;
  /** Notification switches by key. */
  switches: Record<string, boolean>;
  openEstimate: boolean;
  hasUpdatedInterest: boolean;
  membership: Membership;
  messages: Message[];
  /** Messages about orders up to this time have been read. */
  ordersReadAt: string;
  /** Numbers of collected articles, the last one first. */
  collections: string[];
  watchList: WatchList;
  /** Funds of whose first day the user wants to be reminded. */
  reminders: string[];
}

export type LoginKind = "wechat" | "huaweiId" | "appleId";

export interface IdCard {
  custName: string;
  certificateNo: string;
  /** "1" male, "0" female. */
  gender: string;
  /** Days are "yyyyMMdd". */
  birthday: string;
  expireDate: string;
  address: string;
  ethnicity: string;
}

export interface Membership {
  level: number;
  locked: boolean;
  closed: boolean;
  /** Reward points. */
  points: number;
  /** Codes of the tasks that have earned their points. */
  doneTasks: string[];
}

export interface WatchList {
  version: number;
  updatedAt: string;
  items: { code: string; createTime: number }[];
  /** Codes of held funds that the user doesn't want to see there. */
  takenOff?: string[];
}

export interface Message {
  messageId: string;
  /** The type code; endpoints/user/messages.ts has their names. */
  group: "1" | "2" | "3" | "4" | "6" | "10" | "11" | "12";
  /**
   * What a tap on it opens: "1" an article, "2" and "9" a web page, "3" new funds, "4" an order, "5" a plan, "6" the
   * identity card, "7" the risk questionnaire, "8" the message itself, or the user's own page when it is about the
   * avatar, "13" the user's own page, "20" a goal plan. Others open when they are long.
   */
  messageType: string;
  title: string;
  content: string;
  sentAt: Time;
  isRead: boolean;
  /** "url" for a message that opens the address among its `params`. */
  msgActionType?: string;
  params?: Record<string, string | boolean>;
}

export function newUser(uid: number, mobile: string): User {
  return {
    uid,
    mobile,
    password: "",
    wrongPasswords: 0,
    nickName: "",
    avatar: "",
    logins: {},
    // Of somebody whom the house doesn't know yet.
    idCard: idCardOf("叶新桐", "900101199908240449"),
    idCardImages: {},
    configItems: {},
    switches: {},
    openEstimate: false,
    hasUpdatedInterest: false,
    membership: { level: 1, locked: true, closed: false, points: 0, doneTasks: [] },
    messages: [],
    ordersReadAt: "",
    collections: [],
    watchList: { version: 0, updatedAt: "", items: [] },
    reminders: [],
  };
}

/** An identity card whose number tells the birthday and the gender. */
export function idCardOf(custName: string, certificateNo: string): IdCard {
  return {
    custName,
    certificateNo,
    gender: Number(certificateNo[16]) % 2 === 1 ? "1" : "0",
    birthday: certificateNo.slice(6, 14),
    expireDate: "20360630",
    address: "上海市黄浦区滨江大道88号2单元301室",
    ethnicity: "汉",
  };
}

export type NewMessage = Omit<Message, "messageId" | "sentAt" | "isRead">;

/** Puts a message into the user's inbox. */
export function sendMessage(user: User, message: NewMessage, sentAt: Time = now()): void {
  const messageId = `${user.uid}${String(user.messages.length + 1).padStart(4, "0")}`;
  user.messages.unshift({ messageId, sentAt, isRead: false, ...message });
}
