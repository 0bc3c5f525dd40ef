import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { asText, integer, list, type RecordOf, record, text } from "@/core/record";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** The params that actions and channels share. */
export const FundParams = record({ code: text.or(""), name: text.or("") });
export const TradeParams = record({ code: text.or(""), riskLevel: integer });
export const ManagerParams = record({ managerId: asText.or("") });
export const DocumentParams = record({ title: text.or(""), url: text.or("") });
export const FundListParams = record({ fundCodeList: list(text).or([]) });
export const AdviserParams = record({ adviser: text });
export const AddressParams = record({ url: text });

export function openFundDetail({ code, name }: RecordOf<typeof FundParams>): Promise<unknown> {
  return pushPage("FundDetailPage", { code, name });
}

export function openNewFund({ code }: { code: string }): Promise<unknown> {
  return pushPage("NewFundDetailPage", { code });
}

export function openFundImport({ fundCodeList }: RecordOf<typeof FundListParams>): void {
  pushPage("ImportWatchFundsPage", { codes: fundCodeList });
}

export function contactAdviser({ adviser }: RecordOf<typeof AdviserParams>): void {
  NativeBridgeApi.tell("goLinkJumpWXKF", [adviser]);
}
