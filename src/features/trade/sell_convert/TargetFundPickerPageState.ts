import type { TargetFundsVO, TargetFundVO } from "@/api/trade/redemption";
import { TradeApi } from "@/api/trade/TradeApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { type AcceptedRisk, AccountGate } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader } from "@/ui_kit/state/Loader";

/** The title of each tab, and the field of the reply that has its funds. */
export const targetGroups = [
  ["股票类", "stockTarget"],
  ["债券类", "bondTarget"],
  ["其他", "otherTarget"],
  ["自选", "userWatchListTarget"],
  ["持仓", "userHoldingTarget"],
] as const;

/** The fund into which shares are converted. */
export interface TargetFundChoice {
  code: string;
  name: string;
  riskLevel?: number;
  accepted?: AcceptedRisk;
}

export class TargetFundPickerPageState {
  readonly life = new Lifetime();
  readonly funds: Loader<TargetFundsVO>;
  tab = 0;

  constructor(
    private readonly page: PageHandle<TargetFundChoice>,
    { code, name, tradeAccountNo }: PageArguments<"TargetFundPickerPage">,
  ) {
    this.funds = new Loader({
      life: this.life,
      load: () => TradeApi.getTargetFunds(code, name, tradeAccountNo),
      onFailed: showFailure,
    });
    observed(this);
  }

  start(): void {
    this.funds.load();
  }

  fundsOf(tab: number): TargetFundVO[] {
    const [, group] = targetGroups[tab] ?? targetGroups[0];
    return this.funds.value?.[group] ?? [];
  }

  selectTab(tab: number): void {
    this.tab = tab;
  }

  /** Closes the page with the chosen fund, but only if the user may buy the fund, because a conversion buys it. */
  async choose({ code = "", name = "", riskLevel }: TargetFundVO): Promise<void> {
    const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel: riskLevel });
    if (mayTrade) this.page.close({ code, name, riskLevel, accepted });
  }
}
