import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { asInteger, asText, Field, list, type RecordOf, record, text } from "@/core/record";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { withoutAddedParameters } from "../page/addedParameters";

/** A fund's code. Some web pages send the code as a number, without its leading zeros. */
export const fundCode = new Field<string>(
  (value) => (typeof value === "number" ? String(value).padStart(6, "0") : asText.read(value)),
  asText.write,
);
export const riskLevel = new Field<number | undefined>(
  (value) => (value === "" ? undefined : asInteger.read(value)),
  (value) => value,
);

/** Params that both actions and channels use. */
export const FundParams = record({ code: fundCode.or(""), name: asText.or("") });
export const TradeParams = record({ code: fundCode.or(""), riskLevel });
export const ManagerParams = record({ managerId: asText.or("") });
export const DocumentParams = record({ title: asText.or(""), url: text.or("") });
export const FundListParams = record({ fundCodeList: list(fundCode).or([]) });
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
  NativeBridgeApi.tell("goLinkJumpWXKF", [adviser && withoutAddedParameters(adviser)]);
}
