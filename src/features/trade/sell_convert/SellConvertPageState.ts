import { makeAutoObservable } from "mobx";
import type { FundChannelVO } from "@/api/trade/redemption";
import { isNotEmptyString } from "@/core/text";
import { AccountGate } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { TradeSubmitter } from "../common/TradeSubmitter";
import type { TargetFundChoice } from "../routes";

export type SellConvertTab = "sell" | "convert";

/** One holding, and whether it is to be sold or converted. */
export class SellConvertPageState {
  tab: SellConvertTab;
  readonly presetTarget: TargetFundChoice | undefined;
  /** One for both tabs: it knows an order again after the user has looked at the other one. */
  readonly submitter = new TradeSubmitter();

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"SellConvertPage">,
  ) {
    this.presetTarget = presetTargetIn(args);
    const convertsOnly = this.canOpen("convert") && !this.canOpen("sell");
    this.tab = this.presetTarget || convertsOnly ? "convert" : "sell";
    makeAutoObservable<SellConvertPageState, "page" | "args">(this, {
      presetTarget: false,
      submitter: false,
      page: false,
      args: false,
    });
  }

  start(): void {
    if (!this.presetTarget) return;
    const { riskLevel: fundRiskLevel } = this.presetTarget;
    AccountGate.checkBeforeTradeOrCancel(
      () => {},
      () => this.page.close(),
      { fundRiskLevel },
    );
  }

  get sale() {
    return withHolding(this.args.applyData.redeemTradeApplyVO, this.args.channelIndex);
  }

  get conversion() {
    return withHolding(this.args.applyData.convertTradeApplyVO, this.args.channelIndex);
  }

  selectTab(tab: SellConvertTab): void {
    if (this.canOpen(tab)) this.tab = tab;
    else showToast(tab === "sell" ? "该基金目前不可卖出" : "该基金目前不可转换");
  }

  private canOpen(tab: SellConvertTab): boolean {
    const { redeemable, convertible } = this.args;
    return tab === "sell" ? redeemable && this.sale !== undefined : convertible && this.conversion !== undefined;
  }
}

function presetTargetIn(args: PageArguments<"SellConvertPage">): TargetFundChoice | undefined {
  const { fromAppEntry, targetCode: code, targetName: name, targetRiskLevel: riskLevel } = args;
  return !fromAppEntry && isNotEmptyString(code) && isNotEmptyString(name) ? { code, name, riskLevel } : undefined;
}

function withHolding<A extends { fundChannels?: FundChannelVO[] }>(apply: A | undefined, index: number) {
  const holding = apply?.fundChannels?.[index];
  return apply && holding && { apply, holding };
}
