import type { AipDetailVO } from "@/api/trade/plans";
import { AccountGate } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PurchaseDone } from "../routes";

/** Opens the purchase of a fund to who may buy it. `productType` is "PTZD" for funds of pension accounts. */
export function entryFundPurchaseSubscribePage(
  code: string,
  fundRiskLevel?: number,
  onDone?: PurchaseDone,
  productType?: string,
): void {
  AccountGate.checkBeforeTrade(() => pushPage("PurchasePage", { code, onDone }), { fundRiskLevel, productType });
}

/** The same for a regular investment plan: a new one, or the one to change. */
export function entryAipPage(code: string, name: string, fundRiskLevel?: number, plan?: AipDetailVO): void {
  AccountGate.checkBeforeTrade(() => pushPage("AipPlanEditPage", { code, name, plan }), { fundRiskLevel });
}
