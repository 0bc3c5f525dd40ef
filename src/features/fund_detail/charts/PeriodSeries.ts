import { MarketApi } from "@/api/market/MarketApi";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { Loader } from "@/ui_kit/state/Loader";
import type { ChartEventMarker, ChartPoint } from "./ChartPoint";
import { performancePoints, seriesPoints } from "./chartPoints";
import { chartPeriods, returnLabel } from "./periods";

/** The points of one period, with their events and the name of the index for comparison. */
export interface SeriesInView {
  period: number;
  points: ChartPoint[];
  markers: ChartEventMarker[];
  /** The name of the index that the fund is compared with. */
  referenceName: string;
}

interface PeriodSeriesOptions {
  life: Lifetime;
  load: (period: number, last: SeriesInView | undefined) => Promise<SeriesInView>;
  /** The index in `chartPeriods` of the period that is selected at first. */
  period?: number;
  /** The points that are shown at first, if another page has loaded them already. */
  inView?: SeriesInView;
  onFailed?: (error: Error) => void;
}

/** The points of a chart for the selected period. Until they are loaded, the previous period's points stay. */
export class PeriodSeries {
  period: number;
  private readonly loader: Loader<SeriesInView>;

  constructor({ life, load, inView, period = inView?.period ?? 3, onFailed }: PeriodSeriesOptions) {
    this.period = period;
    this.loader = new Loader({
      life,
      load: () => load(this.period, this.loader.value),
      key: () => this.period,
      known: inView,
      onFailed,
    });
    observed(this);
  }

  /** The points to show. `undefined` after a failure, because old points would belong to another period. */
  get inView(): SeriesInView | undefined {
    return this.hasFailed ? undefined : this.loader.value;
  }

  get points(): ChartPoint[] {
    return this.inView?.points ?? [];
  }

  /** The name of the return that is shown, such as 近一年. */
  get returnLabel(): string {
    return returnLabel(this.inView?.period ?? this.period, this.points);
  }

  /** The last point with a value. */
  get latest(): ChartPoint | undefined {
    return this.points.findLast(({ y }) => y !== undefined);
  }

  get isAnswered(): boolean {
    return this.loader.status !== "loading";
  }

  /** Whether the period is so long that dates need their year. */
  get isLong(): boolean {
    return (this.inView?.period ?? this.period) >= 3;
  }

  /** Whether the selected period couldn't be loaded. */
  get hasFailed(): boolean {
    return this.loader.status === "failed";
  }

  choose(period: number): Promise<void> {
    this.period = period;
    return this.load();
  }

  load(): Promise<void> {
    return this.loader.load();
  }

  renew(): Promise<void> {
    return this.loader.renew();
  }
}

export const DEFAULT_REFERENCE = "沪深300";

/** Returns a function that loads a fund's return. With `keepsLast`, the previous points stay if a period has none. */
export function performanceOf(code: string, { keepsLast = false } = {}): PeriodSeriesOptions["load"] {
  return async (period, last) => {
    const reply = await TradeApi.getAccProfitSeries(code, typeOf(period));
    const read = performancePoints(reply);
    if (keepsLast && last && read.points.length === 0) return last;
    return { period, ...read, referenceName: reply.referenceSeriesName || last?.referenceName || DEFAULT_REFERENCE };
  };
}

/** Returns a function that loads a money-market fund's seven-day yield, or the daily income of 10,000 shares. */
export function moneyFundSeriesOf(code: string, { isYield }: { isYield: boolean }): PeriodSeriesOptions["load"] {
  const request = isYield ? MarketApi.getFundYields : MarketApi.getFundProfits;
  return async (period) => {
    const points = seriesPoints(await request(code, typeOf(period)));
    return { period, points, markers: [], referenceName: "" };
  };
}

function typeOf(period: number) {
  return chartPeriods[period]?.type ?? "whole";
}

/** An `onFailed` for charts that show the failure themselves. */
export function logFailure(error: Error): void {
  debugPrint(`绘图 error: ${error.message}`);
}
