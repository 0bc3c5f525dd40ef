import type { Day } from "../calendar";
import type { NetValue } from "../funds/netValues";
import { type Cents, type ShareUnits, sharesFor, sum, worthOf } from "./money";

/** Shares that came in with one order or dividend. */
export interface Lot {
  orderNo: string;
  /** The day at whose net value the shares were bought. */
  since: Day;
  shares: ShareUnits;
  /** What was paid for the shares, less the dividends that were paid out on them. */
  cost: Cents;
}

interface ProfitDay {
  day: Day;
  value: Cents;
  profit: Cents;
}

/** The holding of one fund in one account, with its daily profits. */
export class Position {
  lots: Lot[] = [];
  readonly days: ProfitDay[] = [];
  private received: Cents = 0;
  private paidOut: Cents = 0;
  /** The money received since the last `close`. `paidOutToday` counts the money paid out since then. */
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

  /** Takes shares out of the lots that can be sold, the oldest first. Returns the part taken from each lot. */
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

  /** Adds the daily profit of a money-market fund, which becomes shares at once. */
  earn(perShare: number): void {
    const [lot] = this.lots;
    if (lot) lot.shares += Math.round(this.shares * perShare);
  }

  /** Pays a dividend out, or reinvests it at the day's net value. Returns the dividend's amount. */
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

  /** Ends a day. The day's profit is the change in value, without the money that came in or went out. */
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
