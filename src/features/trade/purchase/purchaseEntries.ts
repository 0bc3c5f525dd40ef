import type { AipDetailVO } from "@/api/trade/plans";
import { type AcceptedRisk, AccountGate } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PurchaseDone } from "../routes";

/** Opens the purchase of a fund to who may buy it. `productType` is "PTZD" for funds of pension accounts. */
export function entryFundPurchaseSubscribePage(
  code: string,
  fundRiskLevel?: number,
  onDone?: PurchaseDone,
  productType?: string,
): void {
  const open = (accepted?: AcceptedRisk) => pushPage("PurchasePage", { code, onDone, accepted });
  AccountGate.checkBeforeTrade(open, { fundRiskLevel, productType });
}

/** The same for a regular investment plan: a new one, or the one to change. */
export function entryAipPage(code: string, name: string, fundRiskLevel?: number, plan?: AipDetailVO): void {
  const open = (accepted?: AcceptedRisk) => pushPage("AipPlanEditPage", { code, name, plan, accepted });
  AccountGate.checkBeforeTrade(open, { fundRiskLevel });
}
