export { AccountGate } from "./gate/AccountGate";
export { AccountState } from "./gate/accountState";
export { FormGate } from "./gate/FormGate";
export { CAREFUL, fundRiskLevelNames, riskTypeNames } from "./gate/riskMatch";
export type { AcceptedRisk } from "./gate/TradeCheck";
export { openMismatchedHoldings, openMismatchedPlans } from "./risk/riskPages";
export { BiometricStore, BiometricsState } from "./sheets/biometrics/BiometricStore";
export { offerNewPassword } from "./sheets/recoverPassword";
export { showTradeVerification, type TradeVerificationOptions } from "./sheets/showTradeVerification";
