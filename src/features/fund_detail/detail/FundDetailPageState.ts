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
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { onReturn } from "@/ui_kit/state/onReturn";
import { IndexValuation } from "../sections/IndexValuation";
import { FundCharts } from "./chart_card/FundCharts";
import { MoneyFundCharts } from "./chart_card/MoneyFundCharts";
import type { FundShown } from "./FundShown";
import { keepSeenFund, seenFund } from "./seenFunds";

/** What the page of a fund shows. The fund's record says which charts there are. */
export class FundDetailPageState implements PageState {
  readonly life = new Lifetime();
  readonly charts: FundCharts;
  readonly moneyFundCharts: MoneyFundCharts;
  readonly valuation: IndexValuation;
  private readonly record: Loader<FundDetailVO>;
  private readonly chances: Loader<ProfitChanceVO[]>;
  /** Those of a fund that was seen before are loaded beside its record, not after it. */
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
        // The figures come first.
        { scheduler: (load) => setTimeout(load) },
      ),
    );
    // Under way while the page is drawn.
    this.reload();
    const { detail } = this;
    if (!detail) return;
    this.hasChartsAhead = true;
    life.after(0, () => this.loadCharts(detail));
  }

  start(): void {
    const { life, fund } = this;
    // Whoever came past the first tab has it closed still.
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

  /** What can be done with the fund, and what is held of it. Its charts are as they were. */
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

  /** How often a purchase paid off; empty until it is known. */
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

/** A record that doesn't say what can be done with the fund is of no use. */
async function loadDetail(code: string): Promise<FundDetailVO> {
  const detail = await MarketApi.getFundDetail(code);
  if (!detail.quotationData?.fundNavWithTrade) throw new Error("A fund without figures");
  return detail;
}

function isMoneyFund({ quotationData }: FundDetailVO): boolean {
  return quotationData?.fundNavWithTrade?.cashFundCode === true;
}
