export { BatchOrderConfirmPage } from "./batch/BatchOrderConfirmPage";
export { BatchPayResultPage } from "./batch/BatchPayResultPage";
export { BatchPurchasePage } from "./batch/BatchPurchasePage";
export { ImportWatchFundsPage } from "./batch/ImportWatchFundsPage";
export { PurchasePage } from "./purchase/PurchasePage";
export { SellConvertPage } from "./sell_convert/SellConvertPage";
export { ShareSelectionPage } from "./sell_convert/ShareSelectionPage";
export { TargetFundPickerPage } from "./sell_convert/TargetFundPickerPage";
