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
  /** Sorted by time. Pass the same list while the points are the same, because a new list redraws the chart. */
  points: readonly ChartPoint[];
  /** Whether a marker follows the finger after a long press. True by default. */
  trackballEnabled?: boolean;
  /** Whether the values are fractions, which are shown in percent. */
  percent?: boolean;
  /** Whether events are marked on the fund's line, and can be tapped. */
  areaSeries?: boolean;
  /** Whether dates are shown with their year. */
  longDates?: boolean;
  /** Whether to leave out the lines of similar funds and of the index. */
  mainSeriesOnly?: boolean;
  gradientFill?: boolean;
  /** The managers whom the chart shows when the user taps a change of managers. */
  managerTab?: ManagerTabVO;
  /** Whether the page around the chart scrolls up and down. True by default. */
  inScrolledPage?: boolean;
}

/** A chart with a value for each day, such as a fund's return or the user's profit with the fund. */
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

/** Returns a dot for each event. `isNamed` says whether the event's name is shown even before the user taps the dot. */
function eventsOf(points: readonly ChartPoint[]) {
  return points.flatMap(({ hasEvent, label, colour = AppColors.brandRed, firstOfKind }, index) =>
    hasEvent ? [{ index, text: label, color: colour, isNamed: firstOfKind && label !== MANAGER_CHANGE }] : [],
  );
}
