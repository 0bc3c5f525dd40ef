export { HoldingDetailPage } from "./HoldingDetailPage";
export { FundProfitDetailPage } from "./profits/FundProfitDetailPage";
