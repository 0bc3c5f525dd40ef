import type { Endpoints } from "../../endpoint";
import { now, type Time } from "../../trading/settlement";
import type { User } from "../../world/User";
import type { World } from "../../world/World";
import { tradeMessages } from "./tradeMessages";

export interface Message {
  messageId: string;
  group: keyof typeof groups;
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

/** By type code: the name, and the icon's number. The last three are the community's. */
const groups = {
  "1": ["系统通知", "0"],
  "2": ["平台公告", "1"],
  "3": ["交易提醒", "2"],
  "4": ["账户动态", "3"],
  "6": ["活动福利", "5"],
  "10": ["点赞", "4"],
  "11": ["新增关注", "4"],
  "12": ["评论", "4"],
} as const;

export type NewMessage = Omit<Message, "messageId" | "sentAt" | "isRead">;

/** Puts a message into the user's inbox. */
export function sendMessage(user: User, message: NewMessage, sentAt: Time = now()): void {
  const messageId = `${user.uid}${String(user.messages.length + 1).padStart(4, "0")}`;
  user.messages.unshift({ messageId, sentAt, isRead: false, ...message });
}

export function unreadMessages(world: World, user: User): number {
  return inboxOf(world, user).filter((message) => !message.isRead).length;
}

/** The newest first. Trades tell of themselves. */
function inboxOf(world: World, user: User): Message[] {
  const messages = [...user.messages, ...tradeMessages(world, user)];
  return messages.sort((one, two) => Number(one.sentAt < two.sentAt) - Number(one.sentAt > two.sentAt));
}

export function registerMessages({ get }: Endpoints): void {
  get("/retail/inbox/listNewestMessage", ({ world, user }) => {
    const inbox = inboxOf(world, user);
    return Object.entries(groups).flatMap(([typeCode, [typeName, messageGroup]]) => {
      const messages = inbox.filter(({ group }) => group === typeCode);
      const [newest] = messages;
      if (!newest) return [];
      return {
        messageId: newest.messageId,
        typeCode,
        typeName,
        messageGroup,
        messageContent: newest.content,
        sendTime: newest.sentAt.slice(0, 16),
        unreadMsgCount: messages.filter(({ isRead }) => !isRead).length,
      };
    });
  });

  get("/retail/inbox/listSystemMessage", ({ world, user, params }) => {
    const messages = inboxOf(world, user).filter(({ group }) => group === params.msgType);
    for (const message of messages) message.isRead = true;
    if (params.msgType === "3") user.ordersReadAt = now();
    return pageOf(messages, params).map(
      ({ messageId, title, content, sentAt, messageType, msgActionType, params }) => ({
        messageId,
        messageTitle: title,
        messageContent: content,
        messageDate: sentAt.slice(0, 16),
        messageType,
        msgActionType,
        params,
      }),
    );
  });
}

export function pageOf<T>(items: T[], { pageNum = "1", pageSize = "20" }: Record<string, string>): T[] {
  const start = (Number(pageNum) - 1) * Number(pageSize);
  return items.slice(start, start + Number(pageSize));
}
