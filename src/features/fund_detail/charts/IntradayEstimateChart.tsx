/*
 * Draws today's estimated changes as one line around a baseline of 0, with a tip that shows time,
 * change and estimated value at the touched minute. Lines, axes and trackball are derived from
 * `points` and `rising` and memoized, so a caller should pass the same list while the points are
 * the same. The hour labels are placed by their distance from the first point, on a time scale
 * that leaves out the lunch break.
 */
import { useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { type AxisLook, TimeChart, type TrackballLook } from "@/ui_kit/charts";
import { formatDecimal, formatNumber, formatSigned } from "@/ui_kit/format/numbers";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { ChartPoint } from "./ChartPoint";
import { marketClock } from "./marketTime";
import { reportTouches, type TouchReports } from "./touches";

interface IntradayEstimateChartProps extends TouchReports {
  /** One point for each minute. `y` is the change in percent, and `undefined` in the future. */
  points: readonly ChartPoint[];
  /**
   * Chooses the colour of the line and the matching picture beside the trackball. It isn't derived
   * from `points`, so the caller has to keep the two in step.
   */
  rising: boolean;
}

/** The chart of today's estimated net values. */
export function IntradayEstimateChart({ points, rising, ...reports }: IntradayEstimateChartProps) {
  const color = rising ? AppColors.brandRed : "#4CAF50";
  const times = useMemo(() => points.map(({ time }) => time.getTime()), [points]);
  const lines = useMemo(() => [{ values: points.map(({ y }) => y), color, width: 1.5 }], [points, color]);
  const axes = useMemo(() => ({ ...dayAxis, timeLabels: hoursOf(points) }), [points]);
  // Depends on `points` too, because the tip looks up its point by index and would otherwise show
  // old figures.
  const trackball = useMemo<TrackballLook>(
    () => ({
      line: "horizontal",
      color,
      dot: 6,
      mark: {
        width: 4,
        height: 125,
        view: <Picture name={rising ? RISING : FALLING} size={{ width: 4, height: 125 }} />,
      },
      tip: { width: 68, height: 62, render: (index) => <EstimateTip point={points[index]} /> },
    }),
    [points, color, rising],
  );
  // Future minutes have no `y`, so the last point of the list may be empty. Before the first
  // estimate there is no such point, and the spoken label leaves out time and change.
  const latest = points.findLast(({ y }) => y !== undefined);
  return (
    <TimeChart
      label={latest ? `今日估算走势图，${marketClock(latest.time)}涨幅${formatSigned(latest.y)}%` : "今日估算走势图"}
      times={times}
      lines={lines}
      axes={axes}
      baseline={0}
      trackball={trackball}
      {...reportTouches(points, reports)}
    />
  );
}

function EstimateTip({ point }: { point: ChartPoint | undefined }) {
  // An index outside the list gives no point.
  if (!point) return null;
  return (
    <View style={styles.tip}>
      <Label size={11} color={AppColors.white}>{`时间:${marketClock(point.time)}`}</Label>
      <Label size={10} color={AppColors.white}>{`涨幅:${formatSigned(point.y ?? 0)}%`}</Label>
      <Label size={10} color={AppColors.white}>{`估值:${formatDecimal(point.z, { decimals: 4 })}`}</Label>
    </View>
  );
}

const RISING = "static/images/icon_chart_dassy.png";
const FALLING = "static/images/icon_chart_dassy_green.png";

const dayAxis: AxisLook = {
  size: 10,
  timeText: (time) => marketClock(new Date(time)),
  // Values are already in percent, so 1.5 becomes "1.50%" without a multiplication.
  valueText: (value) => `${formatNumber(value, "#,##0.00")}%`,
};

/** The times below the chart. `minutes` counts from the first point, without the lunch break. */
const hours = [
  { minutes: 0, text: "09:30" },
  { minutes: 60, text: "10:30" },
  { minutes: 120, text: "11:30/13:00" },
  { minutes: 180, text: "14:00" },
  { minutes: 240, text: "15:00" },
];

function hoursOf([first]: readonly ChartPoint[]) {
  const start = first?.time.getTime() ?? 0;
  // If the first point is at 09:30, the label 14:00 lies 180 minutes later, where an ordinary
  // clock would say 12:30. The times of the afternoon's points have to be shifted in the same way
  // to match the labels. Without points, the labels count from time 0.
  return hours.map(({ minutes, text }) => ({ time: start + minutes * 60_000, text }));
}

const styles = StyleSheet.create({
  tip: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 2,
    borderRadius: 4,
    backgroundColor: "rgba(0, 0, 0, 0.54)",
  },
});
