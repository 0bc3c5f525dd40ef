import { cashFundCode } from "../../../src/core/config/cashFunds";
import {
  byTime,
  type Day,
  dayOf,
  lastPublishedDay,
  nextTradingDay,
  now,
  today,
  tradingDayAt,
  tradingIndex,
} from "../calendar";
import { isMoneyFund } from "../funds/funds";
import { type Dividend, dividendsOf, type NetValue, navOn, returnBetween } from "../funds/netValues";
import {
  agencies,
  type Books,
  currentPlans,
  type DividendType,
  type Order,
  type Plan,
  type Purchase,
  type Redemption,
} from "../world/Books";
import type { Fund } from "../world/Fund";
import { feeOf, ownRate, redemptionFee } from "./fees";
import { type Cents, type ShareUnits, sharesFor, sum, toUnits, worthOf } from "./money";
import { type Lot, Position } from "./Position";
import { debitsOf, isBoughtBy } from "./planDates";
import { isOpen, priceDayOf, settlementOf } from "./settlement";

export type OrderState = "unpaid" | "accepted" | "confirmed" | "cancelled" | "failed";

/** An order with its current state. */
export interface Entry {
  order: Order;
  state: OrderState;
  /** The day at whose net value the order is settled. */
  priceDay: Day;
  /** The day from which the order counts among the holdings. */
  confirmDay: Day;
  /** The next four fields are known once the order is confirmed. `amount` includes the fee. */
  shares?: ShareUnits;
  amount?: Cents;
  fee?: Cents;
  nav?: number;
  /** For a conversion: the number of shares that it has bought of the other fund. */
  targetShares?: ShareUnits;
  reason?: string;
  /** Whether all shares of a money-market fund are sold, including those earned until the sale is settled. */
  isWhole?: boolean;
}

export interface DividendEntry {
  code: string;
  account: string;
  day: Day;
  amount: Cents;
  type: DividendType;
}

/** The money of a sale, on its way into the cash account. */
interface Arrival {
  day: Day;
  account: string;
  lot: Lot;
}

/** Works out a client's holdings and the state of each order, by replaying all orders day by day. */
export class Ledger {
  readonly entries: Entry[];
  readonly dividends: DividendEntry[] = [];
  /** Orders that aren't settled yet. */
  readonly waiting: Entry[] = [];
  private readonly positions = new Map<string, Position>();
  private arrivals: Arrival[] = [];
  private readonly dividendDays = new Map<string, Map<Day, Dividend>>();
  /** Order numbers of the purchases whose shares have a booked sale. */
  private readonly bookedTranches: Set<string | undefined>;
  private readonly goalPlans: Plan[];

  constructor(
    private readonly funds: Record<string, Fund>,
    private readonly books: Books,
  ) {
    const time = now();
    const standing = Object.values(books.orders).filter(({ cancelledAt }) => !cancelledAt);
    this.bookedTranches = new Set(standing.map(trancheOf));
    this.goalPlans = currentPlans(books).filter((plan) => plan.goal);
    const debits = Object.values(books.plans).flatMap((plan) =>
      debitsOf(plan, ownRate(this.fund(plan.code), plan.payment), time),
    );
    this.entries = [...Object.values(books.orders), ...debits]
      .filter((order) => order.at <= time)
      .sort(byTime)
      .map((order) => this.open(order));
    this.replay();
  }

  fund(code: string): Fund {
    const fund = this.funds[code];
    if (!fund) throw new Error(`No fund ${code}`);
    return fund;
  }

  position(code: string, account: string): Position {
    const key = `${code} ${account}`;
    let position = this.positions.get(key);
    if (!position) {
      position = new Position(code, account);
      this.positions.set(key, position);
    }
    return position;
  }

  /** Returns all positions, including those whose shares were all sold. */
  allPositions(): Position[] {
    return [...this.positions.values()];
  }

  /** Returns the codes of the funds that the client holds. */
  heldCodes(): Set<string> {
    return new Set(this.allPositions().flatMap(({ code, shares }) => (shares > 0 ? [code] : [])));
  }

  /** Returns the fund's latest published net value, or 1 if there is none yet. */
  nav(code: string): number {
    return navOn(this.fund(code), lastPublishedDay())?.nav ?? 1;
  }

  value(position: Position): Cents {
    return worthOf(position.shares, this.nav(position.code));
  }

  /** Returns the shares in unsettled sales and conversions. Booked sales don't count, as `isFree` excludes them. */
  private frozenShares({ code, account }: Position): ShareUnits {
    return sum(this.waiting, ({ order }) => {
      const isOut = order.kind !== "purchase" && order.code === code && order.account === account;
      return isOut && !trancheOf(order) ? toUnits(order.shares) : 0;
    });
  }

  /** Returns the money of purchases that are paid but not confirmed yet. */
  pendingMoney({ code, account }: Position): Cents {
    return sum(this.waiting, ({ order, state }) => {
      const isIn = order.kind === "purchase" && order.code === code && order.account === account;
      return isIn && state === "accepted" ? toUnits(order.amount) : 0;
    });
  }

  /** Returns the shares that can be sold or converted now. */
  usableShares(position: Position): ShareUnits {
    const fund = this.fund(position.code);
    const day = priceDayOf(now());
    const open = position.lots.filter((lot) => this.isFree(fund, lot, day));
    return Math.max(0, sum(open, ({ shares }) => shares) - this.frozenShares(position));
  }

  /** Whether a lot can be sold on `day`. A holding period, a booked sale or a savings goal can prevent that. */
  private isFree(fund: Fund, lot: Lot, day: Day): boolean {
    const isHeld = this.bookedTranches.has(lot.orderNo) || this.goalPlans.some((plan) => isBoughtBy(plan, lot));
    return isOpen(fund, lot.since, day) && !isHeld;
  }

  /** Returns whether a fund's dividends are reinvested or paid out on `day`. */
  dividendType(code: string, day: Day): DividendType {
    if (isMoneyFund(this.fund(code))) return 0;
    const inForce = this.books.dividendChoices.findLast(
      (choice) => choice.code === code && nextTradingDay(priceDayOf(choice.at)) <= day,
    );
    return inForce?.type ?? 1;
  }

  private open(order: Order): Entry {
    const paidAt = order.kind === "purchase" ? order.paidAt : undefined;
    const isUnpaid = paidAt !== undefined && paidAt > now();
    // While the remittance hasn't arrived, the order's days are calculated as if it arrived now.
    const acceptedAt = isUnpaid ? now() : (paidAt ?? order.at);
    const state = order.cancelledAt ? "cancelled" : isUnpaid ? "unpaid" : "accepted";
    const { priceDay, confirmDay } = settlementOf(this.fund(order.code), acceptedAt);
    return { order, state, priceDay, confirmDay };
  }

  private replay(): void {
    const queue = [...this.entries];
    const acceptUpTo = (day: Day) => {
      while (queue[0] && priceDayOf(queue[0].order.at) <= day) this.accept(queue.shift() as Entry);
    };
    if (!queue[0]) return;
    const last = tradingIndex(lastPublishedDay());
    for (let index = tradingIndex(priceDayOf(queue[0].order.at)); index <= last; index++) {
      const day = tradingDayAt(index);
      this.receive(day);
      acceptUpTo(day);
      for (const position of this.positions.values()) this.earn(position, day, tradingDayAt(index - 1));
      this.settle(day);
      for (const position of this.positions.values()) position.close(this.netValue(position.code, day));
    }
    this.receive(today());
    for (const entry of queue) this.accept(entry);
  }

  private netValue(code: string, day: Day): NetValue {
    return navOn(this.fund(code), day) ?? { day, nav: 1, cumulative: 1, change: 0 };
  }

  /** Carries out the part of an order that happens at once. The rest waits for the net value of the price day. */
  private accept(entry: Entry): void {
    const { order, state } = entry;
    if (state === "cancelled") return;
    if (order.kind === "purchase" && order.payment === "cashAccount") this.payFromCashAccount(entry, order);
    if (order.kind === "redemption" && order.quick) this.payOutNow(entry, order);
    if (entry.state !== "accepted" && entry.state !== "unpaid") return;
    const position = this.position(order.code, order.account);
    if (order.kind !== "purchase" && isMoneyFund(this.fund(order.code))) {
      entry.isWhole = toUnits(order.shares) === position.shares - this.frozenShares(position);
    }
    this.waiting.push(entry);
  }

  /** Takes the money from the cash account. Each card has a part of it, and the part of the order's card pays first. */
  private payFromCashAccount(entry: Entry, { account, amount }: Purchase): void {
    const isOwn = (position: Position) => position.account === account;
    const parts = this.allPositions()
      .filter((position) => position.code === cashFundCode && !(position.account in agencies))
      .sort((one, two) => Number(isOwn(two)) - Number(isOwn(one)));
    const usable = parts.map((cash) => Math.max(0, cash.shares - this.frozenShares(cash)));
    let missing = toUnits(amount);
    if (sum(usable, (money) => money) < missing) {
      fail(entry, "泉钱袋可用余额不足");
      return;
    }
    for (const [index, cash] of parts.entries()) {
      const money = Math.min(usable[index] ?? 0, missing);
      cash.take(money);
      cash.payOut(money);
      missing -= money;
    }
  }

  private payOutNow(entry: Entry, { code, account, shares }: Redemption): void {
    const position = this.position(code, account);
    const units = toUnits(shares);
    position.take(units);
    position.payOut(units);
    Object.assign(entry, { state: "confirmed", confirmDay: dayOf(entry.order.at), shares: units, amount: units });
    Object.assign(entry, { fee: 0, nav: 1 });
  }

  private receive(day: Day): void {
    for (const { account, lot } of this.arrivals.filter((arrival) => arrival.day <= day)) {
      this.position(cashFundCode, account).add(lot);
    }
    this.arrivals = this.arrivals.filter((arrival) => arrival.day > day);
  }

  private earn(position: Position, day: Day, dayBefore: Day): void {
    if (position.shares === 0) return;
    const fund = this.fund(position.code);
    if (isMoneyFund(fund)) {
      position.earn(returnBetween(fund, dayBefore, day));
      return;
    }
    const dividend = this.dividendOn(fund, day);
    if (!dividend) return;
    const type = this.dividendType(fund.code, day);
    const amount = position.distribute(dividend.perShare, this.netValue(fund.code, day), type === 1);
    if (amount > 0) this.dividends.push({ code: fund.code, account: position.account, day, amount, type });
  }

  private dividendOn(fund: Fund, day: Day): Dividend | undefined {
    let days = this.dividendDays.get(fund.code);
    if (!days) {
      days = new Map(dividendsOf(fund).map((dividend) => [dividend.day, dividend]));
      this.dividendDays.set(fund.code, days);
    }
    return days.get(day);
  }

  private settle(day: Day): void {
    const due = this.waiting.filter((entry) => entry.priceDay === day && entry.confirmDay <= today());
    for (const entry of due) {
      this.waiting.splice(this.waiting.indexOf(entry), 1);
      entry.state = "confirmed";
      if (entry.order.kind === "purchase") this.buy(entry, entry.order, day);
      else this.sell(entry, entry.order, day);
    }
  }

  private buy(entry: Entry, order: Purchase, day: Day): void {
    const { nav } = this.netValue(order.code, day);
    const amount = toUnits(order.amount);
    const fee = Math.max(0, feeOf(amount, order.feeRate) - toUnits(order.pointsUsed ?? 0));
    const shares = sharesFor(amount - fee, nav);
    this.position(order.code, order.account).add({ orderNo: order.orderNo, since: day, shares, cost: amount });
    Object.assign(entry, { shares, amount, fee, nav });
  }

  private sell(entry: Entry, order: Exclude<Order, Purchase>, day: Day): void {
    const fund = this.fund(order.code);
    const { nav } = this.netValue(order.code, day);
    const position = this.position(order.code, order.account);
    const tranche = trancheOf(order);
    const isMeant = (lot: Lot) => (tranche ? lot.orderNo === tranche : this.isFree(fund, lot, day));
    const lots = position.take(entry.isWhole ? position.shares : toUnits(order.shares), isMeant);
    const shares = sum(lots, (lot) => lot.shares);
    if (shares === 0) {
      fail(entry, "可用份额不足");
      return;
    }
    const amount = worthOf(shares, nav);
    const fee = sum(lots, (lot) => redemptionFee(fund, worthOf(lot.shares, nav), lot.since, day));
    const proceeds = amount - fee;
    position.payOut(proceeds);
    Object.assign(entry, { shares, amount, fee, nav });
    const lot = { orderNo: order.orderNo, since: day, shares: proceeds, cost: proceeds };
    if (order.kind === "conversion") {
      const targetShares = sharesFor(proceeds, this.netValue(order.targetCode, day).nav);
      this.position(order.targetCode, order.account).add({ ...lot, shares: targetShares });
      entry.targetShares = targetShares;
    } else if (order.toCashAccount) {
      this.arrivals.push({ day: entry.confirmDay, account: order.account, lot });
    }
  }
}

function trancheOf(order: Order): string | undefined {
  return order.kind === "redemption" ? order.tranche : undefined;
}

function fail(entry: Entry, reason: string): void {
  Object.assign(entry, { state: "failed", reason });
}
