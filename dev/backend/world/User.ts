import { now, type Time } from "../calendar";

/** A registered user. No user is real, so the passwords are plain text, which developers can read and change. */
export interface User {
  uid: number;
  /** "" if the user hasn't bound a mobile number yet. */
  mobile: string;
  password: string;
  wrongPasswords: number;
  nickName: string;
  avatar: string;
  /** The user's ids at WeChat, Huawei and Apple. */
  logins: Partial<Record<LoginKind, string>>;
  /** The client number of the linked fund account. */
  clientNo?: string;
  /** "2" for somebody who buys the house's funds only through an agency. */
  custBelongTo?: string;
  /** The data that the back-end "recognises" on every identity card from the user's album. */
  idCard: IdCard;
  /** The addresses of the identity card's photographs. */
  idCardImages: { front?: string; back?: string };
  /** Whether "/user/login" and "/user/send", which sends an SMS code, need a captcha. */
  needsCaptcha?: boolean;
  /** Texts that the app stores for the user, by key. */
  configItems: Record<string, string>;
  /** Notification switches by key. */
  switches: Record<string, boolean>;
  openEstimate: boolean;
  hasUpdatedInterest: boolean;
  membership: Membership;
  messages: Message[];
  /** Messages about orders up to this time have been read. */
  ordersReadAt: string;
  /** Ids of collected articles, the latest first. */
  collections: string[];
  watchList: WatchList;
  /** Codes of new funds whose subscription the user wants to be reminded of. */
  reminders: string[];
}

export type LoginKind = "wechat" | "huaweiId" | "appleId";

export interface IdCard {
  custName: string;
  certificateNo: string;
  /** "1" male, "0" female. */
  gender: string;
  /** "yyyyMMdd", like `expireDate`. */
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
  /** Codes of the tasks whose points were given. */
  doneTasks: string[];
}

export interface WatchList {
  version: number;
  updatedAt: string;
  items: { code: string; createTime: number }[];
  /** Codes of held funds that the user has removed from the list. */
  takenOff?: string[];
}

export interface Message {
  messageId: string;
  /** The group in which the app lists the message. endpoints/user/messages.ts has the groups' names. */
  group: "1" | "2" | "3" | "4" | "6" | "10" | "11" | "12";
  /**
   * What a tap opens: "1" an article, "2" and "9" a web page, "3" new funds, "4" an order, "5" a plan, "6" the identity
   * card, "7" the risk test, "8" the message itself or, if it is about the avatar, the user's own page, "13" the user's
   * own page, "20" a goal plan. Other messages only open if they are long.
   */
  messageType: string;
  title: string;
  content: string;
  sentAt: Time;
  isRead: boolean;
  /** A message of type "2" only opens its web page if this field is "url". */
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
    // The identity card of a person without a fund account, so that a new user can open one.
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

/** Creates an identity card. The card's number contains the birthday and the gender. */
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
