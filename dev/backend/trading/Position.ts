import type { Day } from "../calendar";
import type { NetValue } from "../funds/netValues";
import { type Cents, type ShareUnits, sharesFor, sum, worthOf } from "./money";

/** Shares that came in with one order. */
export interface Lot {
  orderNo: string;
  /** The day of its price. */
  since: Day;
  shares: ShareUnits;
  /** What was paid for them, less the dividends that were paid out on them. */
  cost: Cents;
}

interface ProfitDay {
  day: Day;
  value: Cents;
  profit: Cents;
}

/** One fund in one account, as it stands and as it has earned day by day. */
export class Position {
  lots: Lot[] = [];
  readonly days: ProfitDay[] = [];
  private received: Cents = 0;
  private paidOut: Cents = 0;
  /** Since the last day that was closed. */
  private receivedToday: Cents = 0;
  private paidOutToday: Cents = 0;

  constructor(
    readonly code: string,
    readonly account: string,
  ) {}

  get shares(): ShareUnits {
    return sum(this.lots, (lot) => lot.shares);
  }

  get cost(): Cents {
    return sum(this.lots, (lot) => lot.cost);
  }

  add(lot: Lot): void {
    this.lots.push(lot);
    this.received += lot.cost;
    this.receivedToday += lot.cost;
  }

  /** Takes shares out of the lots that can be sold, the oldest first, and gives what was taken of each. */
  take(shares: ShareUnits, canBeSold: (lot: Lot) => boolean = () => true): Lot[] {
    const taken: Lot[] = [];
    let missing = shares;
    for (const lot of this.lots) {
      if (missing === 0) break;
      if (!canBeSold(lot)) continue;
      const part = Math.min(missing, lot.shares);
      const cost = part === lot.shares ? lot.cost : Math.round((lot.cost * part) / lot.shares);
      taken.push({ ...lot, shares: part, cost });
      lot.shares -= part;
      lot.cost -= cost;
      missing -= part;
    }
    this.lots = this.lots.filter((lot) => lot.shares > 0);
    return taken;
  }

  payOut(money: Cents): void {
    this.paidOut += money;
    this.paidOutToday += money;
  }

  /** What a money-market fund earns becomes shares at once. */
  earn(perShare: number): void {
    const [lot] = this.lots;
    if (lot) lot.shares += Math.round(this.shares * perShare);
  }

  /** Gives the whole dividend in cents; it is paid out, or becomes shares at the day's net value. */
  distribute(perShare: number, { day, nav }: NetValue, isPaidOut: boolean): Cents {
    const money = Math.round(this.shares * perShare);
    if (money === 0) return 0;
    if (isPaidOut) {
      this.payOut(money);
      const { shares } = this;
      for (const lot of this.lots) lot.cost -= Math.round((money * lot.shares) / shares);
    } else {
      this.lots.push({ orderNo: `dividend${day}`, since: day, shares: sharesFor(money, nav), cost: 0 });
    }
    return money;
  }

  /** Ends a day: its profit is what the value grew by beyond what came in and went out. */
  close({ day, nav }: NetValue): void {
    const before = this.days.at(-1)?.value ?? 0;
    const value = worthOf(this.shares, nav);
    const profit = value - before + this.paidOutToday - this.receivedToday;
    this.receivedToday = 0;
    this.paidOutToday = 0;
    if (before !== 0 || value !== 0 || profit !== 0) this.days.push({ day, value, profit });
  }

  totalProfit(nav: number): Cents {
    return worthOf(this.shares, nav) + this.paidOut - this.received;
  }
}
