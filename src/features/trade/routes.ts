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

    /** Lets the user choose which of their holdings of a fund to sell or convert. */
    ShareSelectionPage: Page<SaleArguments>;
    SellConvertPage: Page<SaleArguments & { holding: FundChannelVO }>;
    /** Lets the user choose the fund into which the shares of this trade account are converted. */
    TargetFundPickerPage: Page<{ code: string; name: string; tradeAccountNo: string }, TargetFundChoice>;
  }
}

interface BatchRisk {
  /** The risk level of the riskiest fund that the user has been shown. */
  riskLevel: number;
  accepted?: AcceptedRisk;
}

interface BatchOrderArguments extends BatchRisk {
  items: BatchPurchaseItem[];
  /** The fee of each fund in `items`. It may still be loading. */
  fees: FeeEstimator[];
  payment: UserPaymentVO;
  /** The terms of the form below this page. They are reloaded when the user confirms the order. */
  tradeTerms: Pick<TradeTerms<unknown>, "checkOrder" | "checkAgain">;
  /** Returns what the user sees of the order, or `undefined` if they have to go back and change the form. */
  seen: () => Seen | undefined;
}

interface SaleArguments {
  applyData: RedeemConvertApplyVO;
  redeemable: boolean;
  convertible: boolean;
  /** The risk level of the fund that is sold or converted. */
  riskLevel?: number;
  /** Whether `entrySellConvert` has opened the page. The user then chooses the target. The fields below are ignored. */
  fromAppEntry: boolean;
  targetCode?: string;
  targetName?: string;
  targetRiskLevel?: number;
}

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
