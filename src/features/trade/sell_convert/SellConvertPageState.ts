import type { RedeemConvertApplyVO } from "@/api/trade/redemption";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { payChannelKey } from "../pay_channels/payChannels";
import { TradeTerms } from "../terms/TradeTerms";
import type { TargetFundChoice } from "./TargetFundPickerPageState";

export type SellConvertTab = "sell" | "convert";

/** The sale or conversion of one holding. */
export class SellConvertPageState {
  tab: SellConvertTab;
  /** The fund to convert into, if it was chosen before the page opened. */
  readonly presetTarget: TargetFundChoice | undefined;
  readonly tradeTerms: TradeTerms<RedeemConvertApplyVO>;
  readonly life = new Lifetime();

  constructor(
    readonly page: PageHandle,
    private readonly args: PageArguments<"SellConvertPage">,
  ) {
    const { applyData } = args;
    const { code = "", name = "" } = applyData.redeemTradeApplyVO ?? {};
    this.tradeTerms = new TradeTerms({
      life: this.life,
      page,
      load: () => TradeApi.applyRedeemConvert(code, name),
      known: applyData,
      rule: () => this.shown?.terms.tradeConfirmRule,
    });
    this.presetTarget = presetTargetIn(args);
    const convertsOnly = this.canOpen("convert") && !this.canOpen("sell");
    this.tab = this.presetTarget || convertsOnly ? "convert" : "sell";
    observed(this);
  }

  start(): void {
    this.tradeTerms.start();
  }

  get sale() {
    return this.withHolding("redeemTradeApplyVO");
  }

  get conversion() {
    return this.withHolding("convertTradeApplyVO");
  }

  selectTab(tab: SellConvertTab): void {
    if (this.canOpen(tab)) this.tab = tab;
    else showToast(tab === "sell" ? "该基金目前不可卖出" : "该基金目前不可转换");
  }

  openRules(): void {
    const { code = "" } = this.shown?.terms ?? {};
    pushPage("TradingRulesPage", { code, initialTab: 1 });
    const event = this.tab === "sell" ? "RedeemEntryTradeRuleClick" : "ConvertEntryTradeRuleClick";
    Analytics.onEvent(event, { FundCode: code });
  }

  /** The terms and the holding of the open tab. */
  private get shown() {
    return this.tab === "sell" ? this.sale : this.conversion;
  }

  private canOpen(tab: SellConvertTab): boolean {
    const { redeemable, convertible } = this.args;
    return tab === "sell" ? redeemable && this.sale !== undefined : convertible && this.conversion !== undefined;
  }

  /** Returns the latest terms with the chosen holding. The holding has 0 shares if these terms no longer contain it. */
  private withHolding<K extends "redeemTradeApplyVO" | "convertTradeApplyVO">(kind: K) {
    const { applyData, holding: chosen } = this.args;
    const holdingIn = (terms: RedeemConvertApplyVO | undefined) =>
      terms?.[kind]?.fundChannels?.find((holding) => payChannelKey(holding) === payChannelKey(chosen));
    const present = this.tradeTerms.value;
    const terms = present?.[kind] ?? applyData[kind];
    const former = holdingIn(applyData);
    const holding = holdingIn(present) ?? (former && { ...former, holdAssets: 0, holdShare: 0, usableShare: 0 });
    return terms && holding && { terms, holding };
  }
}

function presetTargetIn(args: PageArguments<"SellConvertPage">): TargetFundChoice | undefined {
  const { fromAppEntry, targetCode: code, targetName: name, targetRiskLevel: riskLevel } = args;
  return !fromAppEntry && isNotEmptyString(code) && isNotEmptyString(name) ? { code, name, riskLevel } : undefined;
}
