import type { Day, Time } from "../calendar";

/**
 * A client's orders and plans as they were submitted, in yuan and shares. trading/ledger.ts calculates everything else
 * from them and the current date, so a test can complete an order by dating it back.
 */
export interface Books {
  /** By order number. */
  orders: Record<string, Order>;
  /** By protocol number. */
  plans: Record<string, Plan>;
  dividendChoices: DividendChoice[];
  /** The messages of rejected requests, by the requests' serial numbers. */
  refusals: Record<string, string>;
}

interface OrderBase {
  orderNo: string;
  at: Time;
  code: string;
  /** A trade account of the client, or a code from `agencies`. */
  account: string;
  /** The request's serial number. When the app repeats the request, it gets the same order again. */
  serialNumber?: string;
  cancelledAt?: Time;
}

export type Payment = "card" | "cashAccount" | "remittance";

export interface Purchase extends OrderBase {
  kind: "purchase";
  amount: number;
  payment: Payment;
  /** A fraction of the amount without the fee or, if above 1, a fixed fee in yuan. */
  feeRate: number;
  /** In yuan. The part of the fee that reward points pay. */
  pointsUsed?: number;
  /** When the remittance arrives. */
  paidAt?: Time;
  /** The plan that made the purchase. */
  protocolNo?: string;
}

export interface Redemption extends OrderBase {
  kind: "redemption";
  shares: number;
  /** Whether the money goes into the cash account instead of the card. */
  toCashAccount?: boolean;
  /** Whether this is a quick withdrawal (快速取现), whose money is paid out at once. */
  quick?: boolean;
  /** For a booked sale: the order number of the purchase whose shares are sold. `at` is the end of their period. */
  tranche?: string;
}

export interface Conversion extends OrderBase {
  kind: "conversion";
  shares: number;
  targetCode: string;
}

export type Order = Purchase | Redemption | Conversion;

export interface Plan {
  protocolNo: string;
  code: string;
  account: string;
  payment: Exclude<Payment, "remittance">;
  name: string;
  /** What the plan saves for. The shares that the plan has bought can't be sold until the plan ends. */
  goal?: { title: string; amount: number; until: Day };
  /** Oldest first. Each entry is valid from its `at` until that of the next entry. */
  terms: PlanTerms[];
}

export interface PlanTerms {
  at: Time;
  /** The request's serial number. Repeating the request changes nothing. */
  serialNumber?: string;
  /** "held" means that the plan doesn't debit, because its fund is too risky for a client of the lowest risk type. */
  state: "running" | "paused" | "held" | "ended";
  amount: number;
  /** 0 monthly, 1 weekly, 2 every two weeks. */
  cycle: number;
  /** The day of the month, or of the week from 1 for Monday. */
  cycleDay: number;
}

/** Returns the plan's current terms. */
export function termsOf({ terms }: Plan): PlanTerms {
  return terms.at(-1) as PlanTerms;
}

/** Returns the plans that haven't ended. */
export function currentPlans({ plans }: Books): Plan[] {
  return Object.values(plans).filter((plan) => termsOf(plan).state !== "ended");
}

interface DividendChoice {
  code: string;
  at: Time;
  type: DividendType;
}

/** 0 reinvested, 1 paid out. */
export type DividendType = 0 | 1;

/** Other companies that sell the fund house's funds, by code. */
export const agencies: Record<string, string> = { "215": "海岳证券", "362": "星河财富" };

export function emptyBooks(): Books {
  return { orders: {}, plans: {}, dividendChoices: [], refusals: {} };
}
