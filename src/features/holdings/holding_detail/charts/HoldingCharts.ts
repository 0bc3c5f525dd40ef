/*
 * Holds the chosen tab and the data behind both charts. Three loaders share the `Lifetime` that
 * the page passes in, and `load` renews them side by side, so a slow one doesn't hold up the
 * others. The managers belong to both charts and are therefore loaded once.
 */
import type { ManagerTabVO } from "@/api/market/managers";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import {
  type ChartPoint,
  logFailure,
  managersOf,
  PeriodSeries,
  performanceOf,
  seriesPoints,
} from "@/features/fund_detail";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Loader } from "@/ui_kit/state/Loader";

/** The charts of the user's profit with a fund, and of the fund's own return. */
export class HoldingCharts {
  tab = 0;
  readonly profits: Loader<ChartPoint[]>;
  readonly performance: PeriodSeries;
  private readonly managers: Loader<ManagerTabVO | undefined>;

  constructor(
    life: Lifetime,
    private readonly fund: { code: string; name: string },
  ) {
    const { code } = fund;
    this.performance = new PeriodSeries({ life, load: performanceOf(code), onFailed: logFailure });
    this.profits = new Loader({
      life,
      // Converts within the load, so that the loader holds points ready to draw and a failed
      // conversion is reported like a failed request.
      load: async () => seriesPoints(await TradeApi.getFundAccProfitSeries(code)),
      onFailed: logFailure,
    });
    this.managers = managersOf(code, life);
    observed(this);
  }

  async load(): Promise<void> {
    await Promise.all([this.performance.renew(), this.profits.renew(), this.managers.renew()]);
  }

  /** The fund's current and former managers. */
  get managerTab(): ManagerTabVO | undefined {
    return this.managers.value;
  }

  showTab(tab: number): void {
    this.tab = tab;
  }

  openFullScreen(): void {
    const { performance, managerTab, fund } = this;
    const { code, name } = fund;
    // Without a series in view, nothing opens. The page gets the series as arguments.
    if (performance.inView) pushPage("FundTrendChartPage", { code, name, ...performance.inView, managerTab });
  }
}
