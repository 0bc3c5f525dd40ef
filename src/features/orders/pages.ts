export { OrderDetailPage } from "./orders/detail/OrderDetailPage";
export { TransactionRecordsPage } from "./orders/records/TransactionRecordsPage";
export { TradeResultPage } from "./orders/result/TradeResultPage";
export { AipPlanDetailPage } from "./plans/detail/AipPlanDetailPage";
export { AipPlanEditPage } from "./plans/edit/AipPlanEditPage";
export { TerminatedAipPlanDetailPage } from "./plans/ended/TerminatedAipPlanDetailPage";
export { TerminatedAipPlansPage } from "./plans/ended/TerminatedAipPlansPage";
export { AIPManagerPage } from "./plans/list/AIPManagerPage";
