import { MarketApi } from "@/api/market/MarketApi";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { Loader } from "@/ui_kit/state/Loader";
import type { ChartEventMarker, ChartPoint } from "./ChartPoint";
import { performancePoints, seriesPoints } from "./chartPoints";
import { chartPeriods, returnLabel } from "./periods";

/** The points of one period; what is written beside them belongs to that period too. */
export interface SeriesInView {
  period: number;
  points: ChartPoint[];
  markers: ChartEventMarker[];
  /** The index that the fund is compared with. */
  referenceName: string;
}

interface PeriodSeriesOptions {
  life: Lifetime;
  load: (period: number, last: SeriesInView | undefined) => Promise<SeriesInView>;
  /** Chosen at first. */
  period?: number;
  /** What is there already. */
  inView?: SeriesInView;
  onFailed?: (error: Error) => void;
}

/**
 * What a chart shows of a chosen period. The last choice counts, whichever reply comes first; until its reply is there
 * the points before it stay.
 */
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

  /** Nothing where the chosen period couldn't be loaded: the figures of another one would be taken for its own. */
  get inView(): SeriesInView | undefined {
    return this.hasFailed ? undefined : this.loader.value;
  }

  get points(): ChartPoint[] {
    return this.inView?.points ?? [];
  }

  /** Names the return that the points show. */
  get returnLabel(): string {
    return returnLabel(this.inView?.period ?? this.period, this.points);
  }

  /** The last one with a value. */
  get latest(): ChartPoint | undefined {
    return this.points.findLast(({ y }) => y !== undefined);
  }

  get isAnswered(): boolean {
    return this.loader.status !== "loading";
  }

  /** Over so long a time, dates need their year. */
  get isLong(): boolean {
    return (this.inView?.period ?? this.period) >= 3;
  }

  /** Until another reply is there. */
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

/** Loads a fund's return. With `keepsLast`, a period without points leaves those before it in view. */
export function performanceOf(code: string, { keepsLast = false } = {}): PeriodSeriesOptions["load"] {
  return async (period, last) => {
    const reply = await TradeApi.getAccProfitSeries(code, typeOf(period));
    const read = performancePoints(reply);
    if (keepsLast && last && read.points.length === 0) return last;
    return { period, ...read, referenceName: reply.referenceSeriesName || last?.referenceName || DEFAULT_REFERENCE };
  };
}

/** Loads what a money fund brings: its seven-day yield, or the income of 10,000 shares. */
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

/** For `onFailed`. */
export function logFailure(error: Error): void {
  debugPrint(`绘图 error: ${error.message}`);
}
