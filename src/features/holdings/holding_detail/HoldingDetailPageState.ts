import { reaction } from "mobx";
import { MarketApi } from "@/api/market/MarketApi";
import { type ChannelFundDetailVO, DIRECT_CHANNEL, type HoldingFundDetailVO } from "@/api/trade/holdings";
import { TradeApi } from "@/api/trade/TradeApi";
import { cashFundCode, formerCashFundCode } from "@/core/config/cashFunds";
import { TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { IndexValuation } from "@/features/fund_detail";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { HoldingCharts } from "./charts/HoldingCharts";

/** The user's holding of one fund, bought from the fund house or from agencies that sell its funds. */
export class HoldingDetailPageState implements PageState {
  readonly life = new Lifetime();
  readonly charts: HoldingCharts;
  readonly valuation: IndexValuation;
  readonly holding: Loader<HoldingFundDetailVO>;
  private readonly cashYield: Loader<number | undefined>;
  /** The `salerCode` of the sales channel whose tab the user has selected. */
  private chosenChannel: string | undefined = undefined;

  constructor(
    private readonly page: PageHandle,
    readonly args: PageArguments<"HoldingDetailPage">,
  ) {
    const { life } = this;
    const { code } = args;
    this.charts = new HoldingCharts(life, args);
    this.valuation = new IndexValuation(code, life);
    this.holding = new Loader({ life, load: () => TradeApi.getHoldingFundDetail(code), onFailed: showFailure });
    this.cashYield = new Loader({ life, load: loadCashYield });
    observed(this);
  }

  start(): void {
    const { life, page, holding } = this;
    life.on(TradeChangedEvent, (trade) => holding.renew(trade));
    // Retries a reload that has failed while another page was on top.
    life.add(page.onUncovered(() => holding.retry()));
    onReturn(life, (wasLongAway) => wasLongAway && this.renew());
    life.add(
      reaction(
        () => this.isUpgradable,
        (isUpgradable) => isUpgradable && this.cashYield.renew(),
      ),
    );
    this.refresh();
  }

  /** Loads the holding, its charts and the index valuation when the page opens, or when the user asks for it. */
  async refresh(): Promise<void> {
    await Promise.all([this.holding.load(), this.loadBeside()]);
  }

  private renew(): void {
    this.holding.renew();
    this.loadBeside();
  }

  private async loadBeside(): Promise<void> {
    await Promise.all([this.charts.load(), this.valuation.load()]);
  }

  get detail(): HoldingFundDetailVO | undefined {
    return this.holding.value;
  }

  get channels(): ChannelFundDetailVO[] {
    return this.detail?.channelFundDetails ?? [];
  }

  /** The selected channel if the fund is still held there, otherwise the channel that the page shows first. */
  get channel(): ChannelFundDetailVO | undefined {
    const { channels, chosenChannel, args } = this;
    const chosen = channels.find(({ salerCode }) => salerCode === chosenChannel);
    return chosen ?? channels[Number(args.salerType)] ?? channels[0];
  }

  chooseChannel({ salerCode }: ChannelFundDetailVO): void {
    this.chosenChannel = salerCode;
  }

  get isHeldDirectly(): boolean {
    return this.channels.some(({ salerCode }) => salerCode === DIRECT_CHANNEL);
  }

  get isHeldAtAgency(): boolean {
    return this.channels.some(({ salerCode }) => salerCode !== DIRECT_CHANNEL);
  }

  /** Whether this is the old fund of the cash account (泉钱袋), and the user bought shares of it from the fund house. */
  get isFormerCashFund(): boolean {
    return this.detail?.fundCode === formerCashFundCode && this.isHeldDirectly;
  }

  /** Whether the holding can be moved to the cash account's new fund. */
  get isUpgradable(): boolean {
    return this.isFormerCashFund && (this.detail?.directHoldingAmount ?? 0) > 0;
  }

  /** In percent. The seven-day yield of the cash account's new fund. */
  get cashAccountYield(): number | undefined {
    return this.cashYield.value;
  }
}

async function loadCashYield(): Promise<number | undefined> {
  const [cashFund] = await MarketApi.getFundNavs([cashFundCode]);
  return cashFund?.sevenDayAnnualYield;
}
