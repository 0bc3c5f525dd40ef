import { reaction } from "mobx";
import type { ProfitChanceVO } from "@/api/market/estimates";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { MarketApi } from "@/api/market/MarketApi";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { LoginStateEvent, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { ApiError } from "@/core/net/envelope";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { IndexValuation } from "../sections/IndexValuation";
import { FundCharts } from "./chart_card/FundCharts";
import { MoneyFundCharts } from "./chart_card/MoneyFundCharts";
import type { FundShown } from "./FundShown";
import { keepSeenFund, seenFund } from "./seenFunds";

/** The data of a fund's page. The fund's record decides which charts are loaded. */
export class FundDetailPageState implements PageState {
  readonly life = new Lifetime();
  readonly charts: FundCharts;
  readonly moneyFundCharts: MoneyFundCharts;
  readonly valuation: IndexValuation;
  private readonly record: Loader<FundDetailVO>;
  private readonly chances: Loader<ProfitChanceVO[]>;
  /** Whether the charts are kept when the fund's next record arrives, because they are already loaded or loading. */
  private hasChartsAhead = false;

  constructor(readonly fund: FundShown) {
    const { life } = this;
    const { code } = fund;
    this.charts = new FundCharts(life, fund);
    this.moneyFundCharts = new MoneyFundCharts(life, fund);
    this.valuation = new IndexValuation(code, life);
    this.record = new Loader({
      life,
      load: () => loadDetail(code),
      known: seenFund(code),
      onFailed: (error) => error instanceof ApiError && toastRequestFailure(error),
    });
    this.chances = new Loader({
      life,
      load: async () => (await MarketApi.getProfitChance(code)).filter(({ percent }) => percent > 0),
      onFailed: ({ message }) => debugPrint(`绘图2 error: ${message}`),
    });
    observed(this);
    life.add(
      reaction(
        () => this.detail,
        (detail) => detail && this.takeOver(detail),
        // Lets the page render the record's figures before the charts are requested.
        { scheduler: (load) => setTimeout(load) },
      ),
    );
    // The request is sent here rather than in `start`, so that the reply comes sooner.
    this.reload();
    const { detail } = this;
    if (!detail) return;
    this.hasChartsAhead = true;
    life.after(0, () => this.loadCharts(detail));
  }

  start(): void {
    const { life, fund } = this;
    // The first tab opens the watch list's store a moment after the app has started. This page may be opened sooner.
    watchListStore.open();
    life.on(LoginStateEvent, ({ name }) => name === "user_logon" && this.renew());
    life.on(TradeChangedEvent, () => this.renewRecord());
    onReturn(life, (wasLongAway) => wasLongAway && this.renew());
    this.charts.start();
    Analytics.onEvent("EntryFundDetailPage", { code: fund.code });
  }

  reload(): Promise<void> {
    this.loadBeside();
    return this.record.load();
  }

  private renew(): void {
    this.loadBeside();
    this.record.renew();
  }

  /** Reloads the fund's record after a trade, because it contains the user's holding. The charts aren't reloaded. */
  private renewRecord(): void {
    if (this.detail) this.hasChartsAhead = true;
    this.record.renew();
  }

  private loadBeside(): void {
    this.hasChartsAhead = false;
    this.valuation.load();
  }

  get detail(): FundDetailVO | undefined {
    return this.record.value;
  }

  get hasFailed(): boolean {
    return this.record.status === "failed";
  }

  get isMoneyFund(): boolean {
    return this.detail !== undefined && isMoneyFund(this.detail);
  }

  /** The percentage of past purchases that were in profit after a certain time, such as a year. Empty until loaded. */
  get profitChances(): ProfitChanceVO[] {
    return this.chances.value ?? [];
  }

  private takeOver(detail: FundDetailVO): void {
    keepSeenFund(this.fund.code, detail);
    if (!this.hasChartsAhead) this.loadCharts(detail);
  }

  private loadCharts(detail: FundDetailVO): void {
    if (isMoneyFund(detail)) {
      this.moneyFundCharts.load();
      return;
    }
    this.charts.load(detail.supportEstimate === true);
    this.chances.renew();
  }
}

/** Loads the fund's record. Rejects if the record doesn't say how the fund can be traded. */
async function loadDetail(code: string): Promise<FundDetailVO> {
  const detail = await MarketApi.getFundDetail(code);
  if (!detail.quotationData?.fundNavWithTrade) throw new Error("A fund without figures");
  return detail;
}

function isMoneyFund({ quotationData }: FundDetailVO): boolean {
  return quotationData?.fundNavWithTrade?.cashFundCode === true;
}
