import { isoDay } from "@/core/time";
import type { AxisLook, ChartLine, TrackballLook } from "@/ui_kit/charts";
import { formatNumber, isFigure } from "@/ui_kit/format/numbers";
import { AppColors } from "@/ui_kit/theme/AppColors";
import type { ChartPoint } from "./ChartPoint";

const lineColors = { fund: "#D32B2B", peers: "#3E5CD7", reference: "#D7AE70" };

export const trackball: TrackballLook = { line: "vertical", color: AppColors.brandRed, dot: 6, showsValues: true };

interface AxisOptions {
  percent: boolean;
  longDates?: boolean;
  size?: number;
  hasGrid?: boolean;
}

/** Returns axes with days below the chart and values at its left. */
export function dayAxes({ percent, longDates = false, size = 8, hasGrid = true }: AxisOptions): AxisLook {
  const day = (time: number) => isoDay(new Date(time));
  return {
    size,
    hasGrid,
    timeText: (time) => day(time).slice(longDates ? 2 : 5),
    trackedTimeText: day,
    valueText: (value) => formatNumber(value, "#,##0.00") + (percent ? "%" : ""),
  };
}

interface LineOptions {
  percent: boolean;
  mainSeriesOnly?: boolean;
  fill?: number;
}

/** Returns the fund's own line, followed by those of similar funds and of the index unless `mainSeriesOnly` is set. */
export function linesOf(points: readonly ChartPoint[], options: LineOptions): ChartLine[] {
  const { percent, mainSeriesOnly = false, fill } = options;
  const valuesOf = (read: (point: ChartPoint) => number | undefined) =>
    points.map((point) => {
      const value = read(point);
      const shown = percent && value !== undefined ? value * 100 : value;
      return isFigure(shown) ? shown : undefined;
    });
  const fund = { values: valuesOf(({ y }) => y), color: lineColors.fund, width: 1, fill };
  if (mainSeriesOnly) return [fund];
  return [
    fund,
    { values: valuesOf(({ y1 }) => y1), color: lineColors.peers, width: 0.5 },
    { values: valuesOf(({ y2 }) => y2), color: lineColors.reference, width: 0.5 },
  ];
}

/** Returns the description of a chart for screen readers. */
export function chartLabel(points: readonly ChartPoint[], [fund]: readonly ChartLine[], axes: AxisLook): string {
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last) return "走势图";
  const value = fund?.values.findLast(isFigure);
  const latest = value === undefined ? "" : `，最新${axes.valueText(value)}`;
  return `走势图，${isoDay(first.time)}至${isoDay(last.time)}${latest}`;
}
