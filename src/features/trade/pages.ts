export { PurchasePage } from "./purchase/PurchasePage";
export { SellConvertPage } from "./sell_convert/SellConvertPage";
export { ShareSelectionPage } from "./sell_convert/ShareSelectionPage";
export { TargetFundPickerPage } from "./sell_convert/TargetFundPickerPage";
