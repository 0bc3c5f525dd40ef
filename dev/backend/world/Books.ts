import type { Day, Time } from "../calendar";

/**
 * What the trade back-end keeps: orders and plans as they were submitted, in yuan and shares. All else follows from
 * them and the present date (trading/ledger.ts), so that a changed date in an order moves it on.
 */
export interface Books {
  /** By order number. */
  orders: Record<string, Order>;
  /** By protocol number. */
  plans: Record<string, Plan>;
  dividendChoices: DividendChoice[];
  /** What submissions were refused with, by their serial numbers. */
  refusals: Record<string, string>;
}

interface OrderBase {
  orderNo: string;
  at: Time;
  code: string;
  /** A trade account of the user, or the code of an agency (see agencies). */
  account: string;
  /** As the app sent it; a repetition is answered with the same order. */
  serialNumber?: string;
  cancelledAt?: Time;
}

export type Payment = "card" | "cashAccount" | "remittance";

export interface Purchase extends OrderBase {
  kind: "purchase";
  amount: number;
  payment: Payment;
  /** A fraction of the amount, or a fixed fee in yuan where it is above 1. */
  feeRate: number;
  /** Yuan of the fee that reward points pay. */
  pointsUsed?: number;
  /** When a remittance has arrived. */
  paidAt?: Time;
  /** The plan that made it. */
  protocolNo?: string;
}

export interface Redemption extends OrderBase {
  kind: "redemption";
  shares: number;
  /** The money goes into the cash account instead of the card. */
  toCashAccount?: boolean;
  /** Paid out at once. */
  quick?: boolean;
  /** The purchase whose tranche is redeemed when its period ends; `at` lies ahead until then. */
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
  /** What it saves for. Until it ends, the shares it has bought can't be sold. */
  goal?: { title: string; amount: number; until: Day };
  /** Its terms from the time of each on, oldest first. */
  terms: PlanTerms[];
}

export interface PlanTerms {
  at: Time;
  /** As the app sent it; a repetition changes nothing. */
  serialNumber?: string;
  /** Held for as long as the fund is too risky for a careful investor. */
  state: "running" | "paused" | "held" | "ended";
  amount: number;
  /** 0 monthly, 1 weekly, 2 every two weeks. */
  cycle: number;
  /** The day of the month, or of the week from Monday on, from 1. */
  cycleDay: number;
}

/** The terms in force. */
export function termsOf({ terms }: Plan): PlanTerms {
  return terms.at(-1) as PlanTerms;
}

/** The plans that haven't ended. */
export function presentPlans({ plans }: Books): Plan[] {
  return Object.values(plans).filter((plan) => termsOf(plan).state !== "ended");
}

interface DividendChoice {
  code: string;
  at: Time;
  type: DividendType;
}

/** 0 reinvested, 1 paid out. */
export type DividendType = 0 | 1;

/** Agencies that sell the house's funds too, by code. */
export const agencies: Record<string, string> = { "215": "海岳证券", "362": "星河财富" };

export function emptyBooks(): Books {
  return { orders: {}, plans: {}, dividendChoices: [], refusals: {} };
}
