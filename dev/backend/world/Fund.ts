import type { Day } from "../calendar";

/** 0 open, 1 in subscription, 5 no purchases, 6 no redemptions, 9 closed. */
export type FundStatus = "0" | "1" | "5" | "6" | "9";

export interface Tenure {
  managerId: string;
  from: Day;
  /** The day on which the manager left the fund. `undefined` if they still run it. */
  to?: Day;
}

/** A product that only accredited investors may buy. */
export interface HighEnd {
  /** In yuan. The smallest first purchase. */
  from: number;
  opens: string;
  strategy: string;
}

/** A fund as plain data. funds/netValues.ts computes the fund's net values from it, except those in `netValues`. */
export interface Fund {
  code: string;
  name: string;
  kind: FundKind;
  /** The name without the share class. All classes of a portfolio rise and fall together. */
  portfolio: string;
  shareClass: string;
  sector: Sector;
  riskLevel: number;
  establishedOn: Day;
  status: FundStatus;
  /** The subscription of a new fund, from its first to its last day. */
  issue?: { from: Day; to: Day; idea: string; hasAdvert?: true };
  /** In hundreds of millions of yuan. How much money the fund manages. */
  scale: number;
  buyers: number;
  managers: Tenure[];
  holdingDays?: number;
  rolling?: boolean;
  distributes?: boolean;
  /** Where the index's price-earnings ratio stands in its history, from 0 to 1. Follows the market if `undefined`. */
  valuation?: number;
  highEnd?: HighEnd;
  /** Fixed net values by day. The values of later days are computed from them. */
  netValues?: Record<Day, number>;
  /** The five flags from here on say which trades are allowed. If a flag is `undefined`, `status` decides. */
  purchasable?: boolean;
  subscribable?: boolean;
  investPlanable?: boolean;
  redeemable?: boolean;
  convertible?: boolean;
}

/** Properties that all funds of a kind share are in funds/kinds.ts. */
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

/** The market in which a fund mainly invests. Each market has its own daily returns. */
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
