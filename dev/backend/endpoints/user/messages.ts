/*
 * Serves the inbox, which joins the messages stored with the user and the trade messages, made
 * anew from the orders on each request. Stored messages carry their own `isRead`, while trade
 * messages count as read up to `user.ordersReadAt`. One endpoint sums up the message groups; the
 * other lists a single group and marks it as read.
 */
import { now } from "../../calendar";
import { type Endpoints, pageOf } from "../../endpoint";
import type { Message, User } from "../../world/User";
import type { World } from "../../world/World";
import { tradeMessages } from "./tradeMessages";

/** The name and the icon number of each message group. The last three are about the community. */
const groups: Record<Message["group"], [name: string, icon: string]> = {
  "1": ["系统通知", "0"],
  "2": ["平台公告", "1"],
  "3": ["交易提醒", "2"],
  "4": ["账户动态", "3"],
  "6": ["活动福利", "5"],
  "10": ["点赞", "4"],
  "11": ["新增关注", "4"],
  "12": ["评论", "4"],
};

export function unreadMessages(world: World, user: User): number {
  return inboxOf(world, user).filter((message) => !message.isRead).length;
}

/** Returns the user's messages, newest first. Messages about trades are made from the orders. */
function inboxOf(world: World, user: User): Message[] {
  // The copy matters because `sort` works in place and would otherwise reorder the user's stored
  // messages.
  const messages = [...user.messages, ...tradeMessages(world, user)];
  // The times are texts that sort chronologically. The result is 1 if `one` is older, which moves
  // it back, and 0 for equal times.
  return messages.sort((one, two) => Number(one.sentAt < two.sentAt) - Number(one.sentAt > two.sentAt));
}

export function registerMessages({ get }: Endpoints): void {
  get("/retail/inbox/listNewestMessage", ({ world, user }) => {
    const inbox = inboxOf(world, user);
    // JavaScript lists integer-like keys in ascending order, so the groups come as 1, 2, 3, 4, 6,
    // 10, 11, 12 however `groups` is written. Empty groups are left out.
    return Object.entries(groups).flatMap(([typeCode, [typeName, messageGroup]]) => {
      const messages = inbox.filter(({ group }) => group === typeCode);
      // `filter` keeps the inbox order, so the first message is the newest.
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
    // Marks the whole group, not just the requested page. For stored messages this changes the
    // user's own objects.
    for (const message of messages) message.isRead = true;
    // Trade messages are rebuilt for the next request, which loses `isRead`, so the time of
    // reading is kept instead.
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
