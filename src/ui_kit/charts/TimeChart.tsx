import { observer } from "mobx-react-lite";
import { useEffect, useMemo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { sized } from "../layout/sized";
import { Axes, type AxisLook, marginsOf } from "./Axes";
import { ChartNotes } from "./ChartNotes";
import { ChartTouch, type TouchOptions, touchTarget } from "./ChartTouch";
import { FingerLayer } from "./FingerLayer";
import { type ChartDot, LineLayer } from "./LineLayer";
import { type ChartNote, placeNotes } from "./noteLayout";
import { type ChartLine, Plot } from "./Plot";
import { TapTip } from "./TapTip";
import { Trackball, type TrackballLook } from "./Trackball";

interface TimeChartProps extends TouchOptions {
  /** What a screen reader says of the chart. */
  label: string;
  /** Milliseconds since the epoch. Keep the list while the points stay the same, and so the lines. */
  times: readonly number[];
  /** The first is the one that is touched. */
  lines: readonly ChartLine[];
  axes: AxisLook;
  /** Always in view, such as 0. */
  baseline?: number;
  /** Events on the first line. */
  dots?: readonly ChartDot[];
  /** Texts on the first line; the first ones find their place first. */
  notes?: readonly ChartNote[];
  /** Follows a finger that has rested on the chart. */
  trackball?: TrackballLook;
  /** Stands beside a tapped point for a while. */
  tapText?: (index: number) => string;
  /** False where nothing around the chart scrolls. */
  inScrolledPage?: boolean;
}

const NO_DOTS: ChartDot[] = [];
const NO_NOTES: ChartNote[] = [];

/** Lines over time. Everything that a finger changes is drawn apart from them. */
export const TimeChart = observer(function TimeChart(props: TimeChartProps) {
  const { times, lines, axes, baseline, zoom, dots = NO_DOTS, notes = NO_NOTES, trackball, tapText } = props;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [touch] = useState(() => new ChartTouch());
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was touched belongs to the points of then
  useEffect(() => () => touch.end(), [touch, times]);

  const margins = useMemo(() => marginsOf(axes, lines), [axes, lines]);
  const width = size.width - margins.left - margins.right;
  const height = size.height - margins.top - margins.bottom;
  const { shown = 1, start = 0 } = zoom ?? {};
  const plot = useMemo(
    () => new Plot({ times, lines, width, height, shown, start, baseline }),
    [times, lines, width, height, shown, start, baseline],
  );
  const placedNotes = useMemo(() => placeNotes(notes, plot), [notes, plot]);
  const target = touchTarget({ ...props, touch, plot, margins, dots, notes: placedNotes, hasTrackball: !!trackball });
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={props.label}
      style={styles.chart}
      onLayout={sized((layout) => setSize({ width: layout.width, height: layout.height }))}
    >
      {width > 0 && height > 0 && (
        <>
          <Axes plot={plot} margins={margins} look={axes} />
          <View style={[styles.plot, { left: margins.left, top: margins.top, width, height }]}>
            <LineLayer plot={plot} dots={dots} />
            <ChartNotes notes={placedNotes} />
            {tapText && <TapTip touch={touch} plot={plot} text={tapText} />}
          </View>
          {trackball && <Trackball {...{ touch, plot, margins, axes }} look={trackball} />}
          <FingerLayer target={target} inScrolledPage={props.inScrolledPage ?? true} />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  chart: { flex: 1, overflow: "hidden" },
  plot: { position: "absolute" },
});
