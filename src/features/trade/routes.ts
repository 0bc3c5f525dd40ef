import type { BatchApplyRequestVO, BatchPurchaseItem, BatchPurchaseResultVO } from "@/api/trade/batchPurchase";
import type { UserPaymentVO } from "@/api/trade/purchase";
import type { FundChannelVO, RedeemConvertApplyVO } from "@/api/trade/redemption";
import type { AcceptedRisk } from "@/features/verification";
import { routesTo } from "@/ui_kit/navigation/pages";
import type { PurchaseDone } from "./purchase/purchaseEntries";
import type { TargetFundChoice } from "./sell_convert/TargetFundPickerPageState";
import type { FeeEstimator } from "./terms/FeeEstimator";
import type { Seen, TradeTerms } from "./terms/TradeTerms";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    PurchasePage: Page<{ code: string; onDone?: PurchaseDone; accepted?: AcceptedRisk }>;

    ImportWatchFundsPage: Page<{ codes: string[] }>;
    BatchPurchasePage: Page<BatchRisk & { requests: BatchApplyRequestVO[] }>;
    BatchOrderConfirmPage: Page<BatchOrderArguments>;
    BatchPayResultPage: Page<{ result: BatchPurchaseResultVO; items: BatchPurchaseItem[] }>;

    /** Which of several holdings of a fund is to be sold or converted. */
    ShareSelectionPage: Page<SaleArguments>;
    SellConvertPage: Page<SaleArguments & { holding: FundChannelVO }>;
    /** Closes with the fund that the shares of this account are to become. */
    TargetFundPickerPage: Page<{ code: string; name: string; tradeAccountNo: string }, TargetFundChoice>;
  }
}

interface BatchRisk {
  /** Of the riskiest fund that the user has been shown. */
  riskLevel: number;
  accepted?: AcceptedRisk;
}

interface BatchOrderArguments extends BatchRisk {
  items: BatchPurchaseItem[];
  /** What each of them will cost; it may still be on its way. */
  fees: FeeEstimator[];
  payment: UserPaymentVO;
  /** Of the page to which the user can go back: they know for which day the order was meant. */
  tradeTerms: Pick<TradeTerms<unknown>, "checkOrder" | "checkAgain">;
  /** What the user sees of the order and may change; nothing once that page has to be changed. */
  seen: () => Seen | undefined;
}

interface SaleArguments {
  applyData: RedeemConvertApplyVO;
  redeemable: boolean;
  convertible: boolean;
  /** Of the fund that is held. */
  riskLevel?: number;
  /** Opened by the app's own button; a target fund then doesn't count. */
  fromAppEntry: boolean;
  targetCode?: string;
  targetName?: string;
  targetRiskLevel?: number;
}

/** The pages that are built. */
export const tradeRoutes = routesTo(
  () => import("./pages"),
  [
    "PurchasePage",
    "ImportWatchFundsPage",
    "BatchPurchasePage",
    "BatchOrderConfirmPage",
    "BatchPayResultPage",
    "ShareSelectionPage",
    "SellConvertPage",
    "TargetFundPickerPage",
  ],
);
