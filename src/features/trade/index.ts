export { entryAipPage, entryFundPurchaseSubscribePage } from "./purchase/purchaseEntries";
export type { PurchaseDone, SaleArguments } from "./routes";
export {
  entrySellConvert,
  type FundForSale,
  type SaleOrConversion,
  sellOrConvert,
  showModifyTradePasswordPrompt,
} from "./sell_convert/sellEntry";
