import { currentTime } from "../clock";
import type { Endpoints } from "../endpoint";
import { now, type Time, timeAt } from "../trade/time";
import { booksOf } from "../trade/trader";
import type { World } from "../World";
import { clientOf } from "./clients";
import type { User } from "./users";

export interface Message {
  messageId: string;
  group: keyof typeof groups;
  /** What a tap on it opens: "1" an article, "2" a web page, "3" new funds, "4" an order, "5" a plan … */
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

const orderNames = { purchase: "买入", redemption: "卖出", conversion: "转换" };

type NewMessage = Omit<Message, "messageId" | "sentAt" | "isRead">;

/** Puts a message into the user's inbox. */
export function sendMessage(user: User, message: NewMessage, sentAt: Time = now()): void {
  const messageId = `${user.uid}${String(user.messages.length + 1).padStart(4, "0")}`;
  user.messages.unshift({ messageId, sentAt, isRead: false, ...message });
}

const HOUR = 3_600_000;

/** What lies in the inbox of whoever has been here for a while, oldest first, with the hours since then. */
const earlier: [hoursAgo: number, message: NewMessage][] = [
  [
    1900,
    {
      group: "1",
      messageType: "8",
      title: "欢迎来到橙舟",
      content: "从今天起，您可以在这里查询持仓、制定定投计划，也可以随时向在线客服提问。祝您投资顺利。",
    },
  ],
  [
    700,
    {
      group: "2",
      messageType: "0",
      title: "系统维护公告",
      content:
        "为了给您提供更稳定的服务，我们将于本周六 00:00 至 06:00 升级交易系统。升级期间，申购、赎回、转换、定投的申请和撤销暂停受理，行情、持仓和历史记录可以正常查看。升级期间到期的定投计划将在升级完成后的第一个交易日扣款，不会重复扣款。由此给您带来的不便，敬请谅解。",
    },
  ],
  [
    310,
    {
      group: "4",
      messageType: "7",
      title: "请定期更新风险测评",
      content: "您的投资目标和收支情况可能已经变化。重新完成风险测评，能让我们为您匹配更合适的产品。",
    },
  ],
  [
    96,
    {
      group: "6",
      messageType: "2",
      msgActionType: "url",
      title: "定投第一课开讲",
      content: "从每月一百元开始，用三节短课弄懂定投：什么时候开始、怎样坚持、何时止盈。完成学习可得 20 沐可。",
      params: { url: "/sites/activity/funds-activity/#/AipCourse", fullScreenWeb: false },
    },
  ],
  [
    27,
    {
      group: "2",
      messageType: "3",
      title: "新基金正在发行",
      content: "本期新发基金已开放认购，募集期内可随时查看认购规则和基金经理介绍。",
    },
  ],
  [5, { group: "10", messageType: "0", title: "点赞", content: "“向阳花”赞了您的评论" }],
  [3, { group: "12", messageType: "0", title: "评论", content: "“慢慢变富”回复了您：同感，下跌的时候更要坚持。" }],
];

export function sendEarlierMessages(user: User): void {
  for (const [hoursAgo, message] of earlier) sendMessage(user, message, timeAt(currentTime() - hoursAgo * HOUR));
  for (const message of user.messages.slice(4)) message.isRead = true;
}

export function unreadMessages(world: World, user: User): number {
  return inboxOf(world, user).filter((message) => !message.isRead).length;
}

/** The newest first. Orders tell of themselves. */
function inboxOf(world: World, user: User): Message[] {
  const messages = [...user.messages, ...orderMessages(world, user)];
  return messages.sort((one, two) => (one.sentAt > two.sentAt ? -1 : 1));
}

function orderMessages(world: World, user: User): Message[] {
  const client = clientOf(world, user);
  const orders = client ? Object.values(booksOf(world, client).orders) : [];
  return orders
    .filter(({ at }) => at <= now())
    .map((order) => ({
      messageId: order.orderNo,
      group: "3",
      messageType: "4",
      title: order.cancelledAt ? "交易申请已撤销" : `${orderNames[order.kind]}申请已受理`,
      content: `${world.funds[order.code]?.name}，${order.kind === "purchase" ? `${order.amount.toFixed(2)}元` : `${order.shares.toFixed(2)}份`}`,
      sentAt: order.at,
      isRead: order.at <= user.ordersReadAt,
      params: { orderNo: order.orderNo },
    }));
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
