export { DividendMethodPage } from "./dividend/DividendMethodPage";
export { HoldingDetailPage } from "./HoldingDetailPage";
export { FundProfitDetailPage } from "./profits/FundProfitDetailPage";
