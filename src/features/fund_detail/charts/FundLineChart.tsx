import { observer } from "mobx-react-lite";
import { useEffect, useMemo, useState } from "react";
import type { ManagerTabVO } from "@/api/market/managers";
import { type ChartNote, TimeChart } from "@/ui_kit/charts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { type ChartPoint, MANAGER_CHANGE } from "./ChartPoint";
import { FundLineChartState } from "./FundLineChartState";
import { chartLabel, dayAxes, linesOf, trackball } from "./looks";
import { reportTouches, type TouchReports } from "./touches";

interface FundLineChartProps extends TouchReports {
  /** In the order of time. Keep the list while the points stay the same. */
  points: readonly ChartPoint[];
  /** False where a long press does nothing. */
  trackballEnabled?: boolean;
  /** The values are fractions, shown in per cent. */
  percent?: boolean;
  /** Shows the events on the fund's line, which can be tapped. */
  areaSeries?: boolean;
  /** Dates with their year. */
  longDates?: boolean;
  /** Without the lines that the fund is compared with. */
  mainSeriesOnly?: boolean;
  gradientFill?: boolean;
  /** Shown when a change of managers is tapped. */
  managerTab?: ManagerTabVO;
  /** False where nothing around the chart scrolls. */
  inScrolledPage?: boolean;
}

/** How a fund or a holding did from day to day. */
export const FundLineChart = observer(function FundLineChart(props: FundLineChartProps) {
  const { points, percent = false, areaSeries = false, longDates, mainSeriesOnly, gradientFill } = props;
  const { trackballEnabled = true, managerTab, inScrolledPage } = props;
  const [state] = useState(() => new FundLineChartState());
  useEffect(() => state.showPoints(points), [state, points]);

  const axes = useMemo(() => dayAxes({ percent, longDates }), [percent, longDates]);
  const times = useMemo(() => points.map(({ time }) => time.getTime()), [points]);
  const lines = useMemo(
    () => linesOf(points, { percent, mainSeriesOnly, fill: gradientFill ? 0.1 : undefined }),
    [points, percent, mainSeriesOnly, gradientFill],
  );
  const events = useMemo(() => (areaSeries ? eventsOf(points) : []), [points, areaSeries]);
  const { tapLabels } = state;
  const notes = useMemo(() => {
    const isTapped = ({ index }: ChartNote) => tapLabels.some((label) => label.index === index);
    return [...tapLabels, ...events.filter((event) => event.isNamed && !isTapped(event))];
  }, [events, tapLabels]);
  return (
    <TimeChart
      label={chartLabel(points, lines, axes)}
      times={times}
      lines={lines}
      axes={axes}
      zoom={state.zoom}
      dots={events}
      notes={notes}
      trackball={trackballEnabled ? trackball : undefined}
      {...reportTouches(points, props)}
      onTap={areaSeries ? (index, place) => state.tapPoint(points, index, place, managerTab) : undefined}
      inScrolledPage={inScrolledPage}
    />
  );
});

/** Each kind is named once; a change of managers is named when it is tapped. */
function eventsOf(points: readonly ChartPoint[]) {
  return points.flatMap(({ hasEvent, label, colour = AppColors.brandRed, firstOfKind }, index) =>
    hasEvent ? [{ index, text: label, color: colour, isNamed: firstOfKind && label !== MANAGER_CHANGE }] : [],
  );
}
