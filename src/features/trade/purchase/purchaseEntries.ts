import type { AipDetailVO } from "@/api/trade/plans";
import { pensionFundCode } from "@/core/config/specialFunds";
import { AccountGate } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Called when the user taps 完成 on the result of a purchase. Without this callback, they return to the tab 我的. */
export type PurchaseDone = (hasBought: boolean, orderNo: string) => void;

/** Opens the purchase page if the user may buy the fund. */
export async function entryFundPurchaseSubscribePage(
  code: string,
  fundRiskLevel?: number,
  onDone?: PurchaseDone,
): Promise<void> {
  const productType = code === pensionFundCode ? "PTZD" : undefined;
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel, productType });
  if (mayTrade) pushPage("PurchasePage", { code, onDone, accepted });
}

/** Opens the form for a new investment plan, or for changing `plan`, if the user may buy the fund. */
export async function entryAipPage(
  code: string,
  name: string,
  fundRiskLevel?: number,
  plan?: AipDetailVO,
): Promise<void> {
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel });
  if (mayTrade) pushPage("AipPlanEditPage", { code, name, plan, accepted });
}
