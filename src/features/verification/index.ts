export { AccountGate } from "./gate/AccountGate";
export { AccountState } from "./gate/accountState";
export { fundRiskLevelNames, RiskMatch, riskTypeNames } from "./gate/riskMatch";
export { showTradeVerification, type TradeVerificationOptions } from "./sheets/showTradeVerification";
