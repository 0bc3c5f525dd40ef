import type { AipDetailVO } from "@/api/trade/plans";
import type { MergedPayResultVO } from "@/api/trade/submission";
import type { PurchaseDone } from "@/features/trade";
import type { AcceptedRisk } from "@/features/verification";
import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** What became of a trade that was just submitted; it stands in place of the page that submitted it. */
    TradeResultPage: Page<TradeResultArguments>;
    OrderDetailPage: Page<{ orderNo: string }>;
    /** The orders of one fund or, with an empty code, of all. */
    TransactionRecordsPage: Page<{ code: string }>;

    /** The plans of one fund or, without a code, of all. Its second tab (1) lists them, the first is about goals. */
    AIPManagerPage: Page<{ code?: string; initialTab?: 0 | 1; onDone?: PurchaseDone } | undefined>;
    AipPlanDetailPage: Page<PlanArguments & { name: string }>;
    /** The ended plans of one fund, or of all. */
    TerminatedAipPlansPage: Page<{ code?: string } | undefined>;
    TerminatedAipPlanDetailPage: Page<PlanArguments>;
    /** With a plan it changes that one. Opened by `entryAipPage`, which asks first who may. */
    AipPlanEditPage: Page<{ code: string; name: string; plan?: AipDetailVO; accepted?: AcceptedRisk }>;
  }
}

interface TradeResultArguments {
  orderNo: string;
  /** Of a plan. */
  protocolNo?: string;
  onDone?: PurchaseDone;
  /** The fund of a plan. */
  code?: string;
  name?: string;
  /** Of a merged payment: what was typed, and what became of its parts. */
  buyAmount?: number;
  mergedPayResults?: MergedPayResultVO[];
}

interface PlanArguments {
  code: string;
  protocolNo: string;
  tradeType: number;
  /** What the list of plans says of it: whether the fund suits the user's risk type. */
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
