import { useEffect, useMemo, useState } from "react";
import type { ManagerTabVO } from "@/api/market/managers";
import { isoDay } from "@/core/time";
import { type ChartNote, ChartZoom, TimeChart, type TrackballLook } from "@/ui_kit/charts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { returnText } from "./ChartLegend";
import { type ChartEventMarker, type ChartPoint, eventName, MANAGER_CHANGE } from "./ChartPoint";
import { chartLabel, dayAxes, linesOf } from "./looks";
import { reportTouches, type TouchReports } from "./touches";

interface ManagerTrendChartProps extends TouchReports {
  points: readonly ChartPoint[];
  markers: readonly ChartEventMarker[];
  /** Whether dates are shown with their year. */
  longDates: boolean;
  managerTab?: ManagerTabVO;
}

const trackball: TrackballLook = { line: "vertical", color: "#F44336", dot: 8, crosshair: AppColors.brandRed };

/** The full-screen chart of a fund's return. It shows the names of as many events as there is room for. */
export function ManagerTrendChart({ points, markers, longDates, managerTab, ...reports }: ManagerTrendChartProps) {
  const [zoom] = useState(() => new ChartZoom(0.01));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another period begins without a zoom
  useEffect(() => zoom.reset(), [zoom, points]);
  const axes = useMemo(() => dayAxes({ percent: true, longDates, size: 10, hasGrid: false }), [longDates]);
  const times = useMemo(() => points.map(({ time }) => time.getTime()), [points]);
  const lines = useMemo(() => linesOf(points, { percent: true }), [points]);
  const dots = useMemo(
    () => points.flatMap(({ hasEvent, colour: color }, index) => (hasEvent && color ? [{ index, color }] : [])),
    [points],
  );
  const notes = useMemo(() => notesOf(points, markers), [points, markers]);
  return (
    <TimeChart
      label={chartLabel(points, lines, axes)}
      times={times}
      lines={lines}
      axes={axes}
      zoom={zoom}
      zoomsByTaps
      dots={dots}
      notes={notes}
      trackball={trackball}
      {...reportTouches(points, reports)}
      onTap={(index) => {
        if (isNearManagerChange(points, index)) pushPage("FundManagersPage", { managerTab });
      }}
      tapText={(index) => pointText(points[index])}
      inScrolledPage={false}
    />
  );
}

/** Returns a text such as "2025-03-18 +12.34%". */
function pointText(point: ChartPoint | undefined): string {
  return point ? `${isoDay(point.time)} ${returnText(point.y)}` : "";
}

/** Returns the names of the events, the most important first, because the last ones may not fit into the chart. */
function notesOf(points: readonly ChartPoint[], markers: readonly ChartEventMarker[]): ChartNote[] {
  const places = new Map(points.map((point, index) => [point, index]));
  const rank = ({ text, point }: ChartEventMarker) => (text === MANAGER_CHANGE ? 0 : point.firstOfKind ? 1 : 2);
  return [...markers]
    .sort((one, other) => rank(one) - rank(other))
    .map(({ text, colour, point }) => ({ index: places.get(point) ?? 0, text: eventName(text), color: colour }));
}

/** Whether there is a change of managers near a tapped point. Taps near the chart's ends don't count. */
export function isNearManagerChange(points: readonly ChartPoint[], index: number): boolean {
  if (index <= 10 || index >= points.length - 10) return false;
  return points.slice(index - 10, index + 10).some(({ hasEvent, label }) => hasEvent && label === MANAGER_CHANGE);
}
