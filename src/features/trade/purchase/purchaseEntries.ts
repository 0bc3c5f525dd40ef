import type { AipDetailVO } from "@/api/trade/plans";
import { AccountGate } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PurchaseDone } from "../routes";

/** Opens the purchase of a fund to who may buy it. `productType` is "PTZD" for funds of pension accounts. */
export async function entryFundPurchaseSubscribePage(
  code: string,
  fundRiskLevel?: number,
  onDone?: PurchaseDone,
  productType?: string,
): Promise<void> {
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel, productType });
  if (mayTrade) pushPage("PurchasePage", { code, onDone, accepted });
}

/** Opens a regular investment plan to who may buy its fund: a new one, or the one to change. */
export async function entryAipPage(
  code: string,
  name: string,
  fundRiskLevel?: number,
  plan?: AipDetailVO,
): Promise<void> {
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel });
  if (mayTrade) pushPage("AipPlanEditPage", { code, name, plan, accepted });
}
