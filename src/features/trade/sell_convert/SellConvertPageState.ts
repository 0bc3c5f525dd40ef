import { TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { tellApplyFailure } from "../common/applyFailure";
import { TradeSubmitter } from "../common/TradeSubmitter";
import type { SaleTerms, TargetFundChoice } from "../routes";
import { fetchTerms } from "./sellEntry";

export type SellConvertTab = "sell" | "convert";

/** One holding, and whether it is to be sold or converted. */
export class SellConvertPageState {
  tab: SellConvertTab;
  readonly presetTarget: TargetFundChoice | undefined;
  /** One for both tabs: it knows an order again after the user has looked at the other one. */
  readonly submitter = new TradeSubmitter({
    loadedAt: () => this.terms.appliedAt,
    text: () => (this.tab === "sell" ? this.sale : this.conversion)?.apply.tradeConfirmRule,
    reload: () => this.reload(),
  });
  private readonly life = new Lifetime();
  private terms: SaleTerms;

  constructor(private readonly args: PageArguments<"SellConvertPage">) {
    this.terms = args;
    this.presetTarget = presetTargetIn(args);
    const convertsOnly = this.canOpen("convert") && !this.canOpen("sell");
    this.tab = this.presetTarget || convertsOnly ? "convert" : "sell";
    observed(this);
  }

  start(): void {
    // An order has taken shares, or there were fewer than the page knew.
    this.life.on(TradeChangedEvent, () => this.renew());
  }

  dispose(): void {
    this.life.end();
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

  private canOpen(tab: SellConvertTab): boolean {
    const { redeemable, convertible } = this.args;
    return tab === "sell" ? redeemable && this.sale !== undefined : convertible && this.conversion !== undefined;
  }

  /** The present terms of the holding that was chosen. */
  private withHolding<K extends "redeemTradeApplyVO" | "convertTradeApplyVO">(kind: K) {
    const { applyData, channelIndex } = this.args;
    const chosen = applyData[kind]?.fundChannels?.[channelIndex];
    const apply = this.terms.applyData[kind] ?? applyData[kind];
    const present = apply?.fundChannels?.[channelIndex];
    const holding = present?.tradeAccountNo === chosen?.tradeAccountNo ? present : chosen;
    return apply && holding && { apply, holding };
  }

  private reload(): Promise<void> {
    return submitForm(async () => this.setTerms(await fetchTerms(this.fund)), tellApplyFailure);
  }

  /** Nobody is told where that fails: the user hasn't asked for it. */
  private async renew(): Promise<void> {
    const terms = await fetchTerms(this.fund).catch(() => undefined);
    if (terms && !this.life.isOver) this.setTerms(terms);
  }

  private get fund(): { code: string; name: string } {
    const { code = "", name = "" } = this.args.applyData.redeemTradeApplyVO ?? {};
    return { code, name };
  }

  private setTerms(terms: SaleTerms): void {
    this.terms = terms;
  }
}

function presetTargetIn(args: PageArguments<"SellConvertPage">): TargetFundChoice | undefined {
  const { fromAppEntry, targetCode: code, targetName: name, targetRiskLevel: riskLevel } = args;
  return !fromAppEntry && isNotEmptyString(code) && isNotEmptyString(name) ? { code, name, riskLevel } : undefined;
}
