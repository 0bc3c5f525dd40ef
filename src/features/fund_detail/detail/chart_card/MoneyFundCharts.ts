import { Analytics } from "@/core/Analytics";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { logFailure, moneyFundSeriesOf, PeriodSeries } from "../../charts/PeriodSeries";
import type { FundShown } from "../FundShown";

/** The charts of a money-market fund: its seven-day yield, and the daily income of 10,000 shares. */
export class MoneyFundCharts {
  tab = 0;
  readonly names = ["七日年化", "万份收益"];
  private readonly series: PeriodSeries[];

  constructor(
    life: Lifetime,
    private readonly fund: FundShown,
  ) {
    this.series = [true, false].map(
      (isYield) => new PeriodSeries({ life, load: moneyFundSeriesOf(fund.code, { isYield }), onFailed: logFailure }),
    );
    observed(this);
  }

  load(): void {
    for (const series of this.series) series.renew();
  }

  showTab(tab: number): void {
    this.tab = tab;
  }

  get shown(): PeriodSeries {
    return this.series[this.tab] as PeriodSeries;
  }

  get name(): string {
    return this.names[this.tab] ?? "";
  }

  /** Whether the chart shows the yield, in percent. Otherwise it shows the income, in yuan. */
  get isYield(): boolean {
    return this.tab === 0;
  }

  openFullScreen(): void {
    const { shown, isYield, name: seriesName } = this;
    const { period = shown.period, points } = shown.inView ?? shown;
    pushPage("MoneyFundTrendChartPage", { ...this.fund, period, points, isYield, seriesName });
    Analytics.onEvent("FundDetailEntryTrendChartClick", { code: this.fund.code });
  }
}
