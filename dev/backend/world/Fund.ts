import type { Day } from "../calendar";

/** 0 open, 1 in subscription, 5 no purchases, 6 no redemptions, 9 closed. */
export type FundStatus = "0" | "1" | "5" | "6" | "9";

export interface Tenure {
  managerId: string;
  from: Day;
  /** Missing while in charge. */
  to?: Day;
}

/** What only accredited investors may hold. */
export interface HighEnd {
  /** The smallest first purchase, in yuan. */
  from: number;
  opens: string;
  strategy: string;
}

/**
 * What the back-end knows of a fund, as plain data. Prices aren't here: they follow from it (funds/netValues.ts),
 * unless `netValues` names them.
 */
export interface Fund {
  code: string;
  name: string;
  kind: FundKind;
  /** Share classes of one portfolio have its name in common, and rise and fall together. */
  portfolio: string;
  shareClass: string;
  sector: Sector;
  riskLevel: number;
  establishedOn: Day;
  status: FundStatus;
  /** The days on which a new fund can be subscribed to. */
  issue?: { from: Day; to: Day; idea: string; hasAdvert?: true };
  /** In hundreds of millions of yuan. */
  scale: number;
  buyers: number;
  managers: Tenure[];
  holdingDays?: number;
  rolling?: boolean;
  distributes?: boolean;
  /** Where its index's price-earnings ratio stands in its history, from 0 to 1. It follows the market unless given. */
  valuation?: number;
  highEnd?: HighEnd;
  /** Fixed net values by day; later days go on from them. */
  netValues?: Record<Day, number>;
  /** These follow from the status unless they are given. */
  purchasable?: boolean;
  subscribable?: boolean;
  investPlanable?: boolean;
  redeemable?: boolean;
  convertible?: boolean;
}

/** What the kinds have in common is in funds/kinds.ts. */
export type FundKind =
  | "money"
  | "pureBond"
  | "shortBond"
  | "mixedBond"
  | "bondIndex"
  | "cautious"
  | "stocks"
  | "mixed"
  | "index"
  | "fundOfFunds"
  | "quantitative"
  | "commodity"
  | "highEnd"
  | "overseasStocks"
  | "overseasMixed"
  | "overseasOther"
  | "overseasBonds";

/** What a fund's holdings belong to. Each moves by itself, the Chinese ones also with the whole market. */
export type Sector =
  | "broad"
  | "value"
  | "technology"
  | "health"
  | "consumer"
  | "industry"
  | "finance"
  | "hongKong"
  | "america"
  | "gold"
  | "energy"
  | "bonds";
