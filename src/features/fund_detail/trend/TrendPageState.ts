import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { type ChartPoint, TouchedPointNotifier } from "../charts/ChartPoint";
import {
  DEFAULT_REFERENCE,
  logFailure,
  moneyFundSeriesOf,
  PeriodSeries,
  performanceOf,
  type SeriesInView,
} from "../charts/PeriodSeries";

/** The state of a full-screen chart: its period, and the point that the user has touched. */
export class TrendPageState implements PageState {
  readonly touched = new TouchedPointNotifier();
  isTouched = false;

  constructor(
    readonly series: PeriodSeries,
    readonly life: Lifetime,
  ) {
    observed(this);
  }

  start(): void {
    if (this.series.points.length === 0) this.series.load();
  }

  /** The last touched point if it belongs to the shown period, or else the latest point. */
  get pointToRead(): ChartPoint | undefined {
    const { points, latest } = this.series;
    return this.touched.among(points) ?? latest;
  }

  touchIndex(index: number): void {
    this.isTouched = index >= 0;
  }
}

export function fundTrend(args: PageArguments<"FundTrendChartPage">): TrendPageState {
  const { code, period, points, markers, referenceName } = args;
  const load = performanceOf(code, { keepsLast: true });
  return trendOf(load, { period, points, markers, referenceName: referenceName || DEFAULT_REFERENCE });
}

export function moneyFundTrend(args: PageArguments<"MoneyFundTrendChartPage">): TrendPageState {
  const { code, period, points, isYield } = args;
  return trendOf(moneyFundSeriesOf(code, { isYield }), { period, points, markers: [], referenceName: "" });
}

function trendOf(load: ReturnType<typeof performanceOf>, given: SeriesInView): TrendPageState {
  const life = new Lifetime();
  const inView = given.points.length > 0 ? given : undefined;
  return new TrendPageState(new PeriodSeries({ life, load, inView, period: given.period, onFailed: logFailure }), life);
}
