export { AgreementConsent } from "./common/AgreementConsent";
export { AmountCard } from "./common/AmountCard";
export { CardNotice } from "./common/CardNotice";
export { AgreementRow, ConfirmBar } from "./common/ConfirmBar";
export { confirmAgainAfterCaptcha } from "./common/confirmAgainAfterCaptcha";
export { FeeEstimator } from "./common/FeeEstimator";
export { FeeText, feeSummary } from "./common/FeeText";
export { IdentityNotice } from "./common/IdentityNotice";
export { InvestmentForm } from "./common/InvestmentForm";
export { InvestmentPage } from "./common/InvestmentPage";
export { isRefusal } from "./common/refusals";
export { showTradeResults } from "./common/showTradeResults";
export { type OrderConfirmation, type TradeOrder, TradeSubmitter } from "./common/TradeSubmitter";
export { PaymentRow } from "./pay_channels/PaymentRow";
export { isAboveCardLimit, payChannelName } from "./pay_channels/payChannels";
export { type GroupedChoice, showPayChannelSheet } from "./pay_channels/showPayChannelSheet";
export { maturityTexts, showMaturitySheet } from "./purchase/maturitySheet";
export { entryAipPage, entryFundPurchaseSubscribePage } from "./purchase/purchaseEntries";
export type { PurchaseDone, SaleArguments } from "./routes";
export {
  entrySellConvert,
  type FundForSale,
  type SaleOrConversion,
  sellOrConvert,
} from "./sell_convert/sellEntry";
