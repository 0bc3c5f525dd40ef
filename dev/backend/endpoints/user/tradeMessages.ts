/*
 * Makes messages from the entries of the client's ledger on each request, without storing any. An
 * order that belongs to a savings plan gives one message about the debit; other orders give up to
 * three, about their stages. The stages can be dated in the future, and a filter hides them until
 * their time has come. Ids are built from the order number, so a message keeps its id between
 * requests.
 */
import { now, type Time } from "../../calendar";
import { clientOf } from "../../trading/clients";
import { type Entry, Ledger } from "../../trading/ledger";
import { amountText, toUnits } from "../../trading/money";
import { tradeTypeOf } from "../../trading/payments";
import { arrivalDay } from "../../trading/settlement";
import { booksOf } from "../../trading/trader";
import { agencies, type Plan } from "../../world/Books";
import type { Message, User } from "../../world/User";
import type { World } from "../../world/World";

const names = { purchase: "买入", redemption: "卖出", conversion: "转换" };

/** Returns the messages about trades, newest first. Trades through other companies have none. */
export function tradeMessages(world: World, user: User): Message[] {
  const client = clientOf(world, user);
  if (!client) return [];
  const books = booksOf(world, client);
  const ledger = new Ledger(world.funds, books);
  return ledger.entries
    .filter(({ order }) => !(order.account in agencies))
    .flatMap((entry) => {
      // Only a purchase with a `protocolNo` can match a plan. If the plan isn't in the books, the
      // purchase is treated like an ordinary order.
      const plan = books.plans[(entry.order.kind === "purchase" && entry.order.protocolNo) || ""];
      return plan ? [aboutDebit(ledger, entry, plan)] : aboutOrder(ledger, entry);
    })
    .filter(({ sentAt }) => sentAt <= now())
    .map((message): Message => ({ ...message, group: "3", isRead: message.sentAt <= user.ordersReadAt }))
    .reverse();
}

/**
 * `tradeMessages` adds the two left-out fields in one place, since their rule is the same for both
 * kinds of message.
 */
type Told = Omit<Message, "group" | "isRead">;

/**
 * Only the state "failed" is told as a failed debit. A reason, if there is one, follows the amount
 * after a colon.
 */
function aboutDebit(ledger: Ledger, { order, state, reason }: Entry, plan: Plan): Told {
  const { code, protocolNo, goal } = plan;
  const { name } = ledger.fund(code);
  return {
    messageId: order.orderNo,
    messageType: goal ? "20" : "5",
    title: state === "failed" ? "定投扣款失败" : "定投扣款成功",
    content: `${name}，${amountOf(order)}${reason ? `：${reason}` : ""}`,
    sentAt: order.at,
    params: { code, name, protocolNo, aipType: String(tradeTypeOf(plan)) },
  };
}

/** Returns up to three messages: about the order's receipt, its outcome, and the money's arrival on the card. */
function aboutOrder(ledger: Ledger, entry: Entry): Told[] {
  const { order, state, confirmDay } = entry;
  const { orderNo, at } = order;
  const { name } = ledger.fund(order.code);
  const kind = names[order.kind];
  const tell = (messageId: string, sentAt: Time, title: string, content: string): Told => ({
    messageId,
    messageType: "4",
    title,
    content: `${name}，${content}`,
    sentAt,
    params: { orderNo },
  });
  // The outcome gets the suffix "-1" and the arrival "-2", so the messages of order 1001 are
  // "1001", "1001-1" and "1001-2".
  const later = (sentAt: Time, title: string, content: string) => tell(`${orderNo}-1`, sentAt, title, content);
  const received = tell(orderNo, at, `${kind}申请${state === "unpaid" ? "待汇款" : "已受理"}`, amountOf(order));
  switch (state) {
    case "cancelled":
      return [received, later(order.cancelledAt ?? at, "交易申请已撤销", amountOf(order))];
    case "failed":
      // A failure carries the time of the order itself, so it shows as soon as the receipt does.
      return [received, later(at, `${kind}失败`, entry.reason ?? "")];
    case "confirmed": {
      // A quick redemption is confirmed at the moment of the order, others at 09:00 on the
      // confirmation day.
      const isAtOnce = order.kind === "redemption" && order.quick;
      const confirmed = later(isAtOnce ? at : `${confirmDay} 09:00:00`, `${kind}已确认`, settlementText(ledger, entry));
      // Only an ordinary redemption to the card goes on to a third message. Purchases and
      // conversions pay nothing out, and the other redemptions end with the confirmation.
      if (order.kind !== "redemption" || order.quick || order.toCashAccount) return [received, confirmed];
      const paidAt = `${arrivalDay(ledger.fund(order.code), entry.priceDay)} 10:00:00`;
      return [received, confirmed, tell(`${orderNo}-2`, paidAt, "卖出资金已到账", paidText(entry))];
    }
    default:
      return [received];
  }
}

/**
 * Figures that the entry lacks count as 0. For a redemption the fee comes off the amount: 100 yuan
 * with a fee of 0.50 arrive as 99.50.
 */
function settlementText(ledger: Ledger, { order, shares = 0, amount = 0, fee = 0, targetShares = 0 }: Entry): string {
  const confirmed = `确认${amountText(shares)}份`;
  if (order.kind === "purchase") return `${confirmed}，手续费${amountText(fee)}元`;
  if (order.kind === "redemption") return `${confirmed}，到账金额${amountText(amount - fee)}元`;
  return `${confirmed}，转入${ledger.fund(order.targetCode).name}${amountText(targetShares)}份`;
}

/**
 * Must subtract the fee just as `settlementText` does, or the two messages about one redemption
 * would name different sums.
 */
const paidText = ({ amount = 0, fee = 0 }: Entry) => `${amountText(amount - fee)}元已转入银行卡`;

/**
 * Purchases are ordered in yuan, redemptions and conversions in shares, so the unit depends on the
 * kind.
 */
function amountOf(order: Entry["order"]): string {
  return order.kind === "purchase"
    ? `${amountText(toUnits(order.amount))}元`
    : `${amountText(toUnits(order.shares))}份`;
}
