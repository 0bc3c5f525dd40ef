import type { AipDetailVO } from "@/api/trade/plans";
import type { MergedPayResultVO } from "@/api/trade/submission";
import type { PurchaseDone } from "@/features/trade";
import type { AcceptedRisk } from "@/features/verification";
import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** The result of a trade that was just submitted. It replaces the page that submitted the trade. */
    TradeResultPage: Page<TradeResultArguments>;
    OrderDetailPage: Page<{ orderNo: string }>;
    /** The orders of one fund, or of all funds if `code` is empty. */
    TransactionRecordsPage: Page<{ code: string }>;

    /** The plans of one fund, or of all funds without a `code`. Tab 0 shows investment goals, tab 1 the plans. */
    AIPManagerPage: Page<{ code?: string; initialTab?: 0 | 1; onDone?: PurchaseDone } | undefined>;
    AipPlanDetailPage: Page<PlanArguments & { name: string }>;
    /** The ended plans of one fund, or of all funds without a `code`. */
    TerminatedAipPlansPage: Page<{ code?: string } | undefined>;
    TerminatedAipPlanDetailPage: Page<PlanArguments>;
    /** Changes `plan`, or makes a new one. Open it by `entryAipPage`, which first checks whether the user may buy. */
    AipPlanEditPage: Page<{ code: string; name: string; plan?: AipDetailVO; accepted?: AcceptedRisk }>;
  }
}

interface TradeResultArguments {
  orderNo: string;
  /** The plan's number, if the trade is a plan. */
  protocolNo?: string;
  onDone?: PurchaseDone;
  /** The plan's fund. Not set for other trades. */
  code?: string;
  name?: string;
  /** For a split payment: the amount that the user typed, and the result of each part. */
  buyAmount?: number;
  mergedPayResults?: MergedPayResultVO[];
}

interface PlanArguments {
  code: string;
  protocolNo: string;
  tradeType: number;
  /** Whether the fund is not too risky for the user, as the list of plans says. */
  matched?: boolean;
}

export const ordersRoutes = routesTo(
  () => import("./pages"),
  [
    "TradeResultPage",
    "OrderDetailPage",
    "TransactionRecordsPage",
    "AIPManagerPage",
    "AipPlanDetailPage",
    "AipPlanEditPage",
    "TerminatedAipPlansPage",
    "TerminatedAipPlanDetailPage",
  ],
);
