/*
 * Keeps the state behind a fund's two chart tabs: the open tab, the past returns, the intraday
 * estimates and the managers. The constructor builds the sources without asking them for data;
 * load then renews them and tells the estimate whether the fund supports it, while start sets up
 * its periodic reload. The estimate can open its own tab through a callback to showTab. Opening
 * the full screen hands the series in view and the managers to another page.
 */
import type { ManagerTabVO } from "@/api/market/managers";
import { Analytics } from "@/core/Analytics";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { Loader } from "@/ui_kit/state/Loader";
import { PeriodSeries, performanceOf } from "../../charts/PeriodSeries";
import { periodLabel } from "../../charts/periods";
import type { FundShown } from "../FundShown";
import { IntradayEstimate } from "./IntradayEstimate";
import { managersOf } from "./managersOf";

const PERFORMANCE = 0;
const ESTIMATE = 1;

/** The charts of a fund: its past return, and today's estimated net values if it has any. */
export class FundCharts {
  tab = PERFORMANCE;
  readonly performance: PeriodSeries;
  readonly estimate: IntradayEstimate;
  private readonly managers: Loader<ManagerTabVO | undefined>;

  constructor(
    life: Lifetime,
    private readonly fund: FundShown,
  ) {
    const { code } = fund;
    this.performance = new PeriodSeries({ life, load: performanceOf(code), onFailed: tellFailure });
    // The callback can't run during construction, since the estimate counts as live only after
    // show has reported support, consent is there and an updatable reply has come.
    this.estimate = new IntradayEstimate({ life, code, onFirstLive: () => this.showTab(ESTIMATE) });
    this.managers = managersOf(code, life);
    observed(this);
  }

  start(): void {
    this.estimate.follow();
  }

  /** Loads the charts. `supportsEstimates` says whether the fund has estimated net values. */
  load(supportsEstimates: boolean): void {
    this.performance.renew();
    this.estimate.show(supportsEstimates);
    // The card lists no second tab for a fund without estimates, so a tab left at 1 would point
    // past the end of its list.
    if (!supportsEstimates) this.showTab(PERFORMANCE);
    this.managers.renew();
  }

  /** The fund's current and former managers. */
  get managerTab(): ManagerTabVO | undefined {
    return this.managers.value;
  }

  showTab(tab: number): void {
    // Choosing the open tab again changes nothing and sends no second event.
    if (tab === this.tab) return;
    this.tab = tab;
    if (tab === ESTIMATE) Analytics.onEvent("FundDetailHistoryHoldingProfitClick", { code: this.fund.code });
  }

  choosePeriod(period: number): void {
    const { code } = this.fund;
    this.performance.choose(period);
    Analytics.onEvent("FundDetailChangeTrendChartClick", { title: periodLabel(period), code });
  }

  openFullScreen(): void {
    const { performance, managerTab } = this;
    // Until the series has something in view there is nothing to hand over, so neither the page
    // nor the event follows.
    if (!performance.inView) return;
    pushPage("FundTrendChartPage", { ...this.fund, ...performance.inView, managerTab });
    Analytics.onEvent("FundDetailEntryTrendChartClick", { code: this.fund.code });
  }
}

function tellFailure(error: Error): void {
  debugPrint(`绘图 error: ${error.message}`);
  showFailure(error);
}
