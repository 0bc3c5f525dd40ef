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

    /** The plans of one fund if `code` is set, otherwise of all funds. Tab 0 shows savings goals, tab 1 the plans. */
    AIPManagerPage: Page<{ code?: string; initialTab?: 0 | 1; onDone?: PurchaseDone } | undefined>;
    AipPlanDetailPage: Page<PlanArguments & { name: string }>;
    /** The ended plans of one fund if `code` is set, otherwise of all funds. */
    TerminatedAipPlansPage: Page<{ code?: string } | undefined>;
    TerminatedAipPlanDetailPage: Page<PlanArguments>;
    /** Changes `plan`, or makes a new one. `entryAipPage` opens the page, after a check whether the user may buy. */
    AipPlanEditPage: Page<{ code: string; name: string; plan?: AipDetailVO; accepted?: AcceptedRisk }>;
  }
}

interface TradeResultArguments {
  orderNo: string;
  /** The plan's number, if the trade is a plan. */
  protocolNo?: string;
  onDone?: PurchaseDone;
  /** The code of the plan's fund. `code` and `name` are only set for plans. */
  code?: string;
  name?: string;
  /** The amount that the user typed. Only set if the back-end may have split the payment. */
  buyAmount?: number;
  /** The result of each part of a split payment. */
  mergedPayResults?: MergedPayResultVO[];
}

interface PlanArguments {
  code: string;
  protocolNo: string;
  tradeType: number;
  /** False if the plan's fund is too risky for the user, according to the list of plans. */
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
