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
  /** The description of the chart for screen readers. */
  label: string;
  /** In milliseconds since the epoch. Pass the same array for the same data, because a new one redraws the chart. */
  times: readonly number[];
  /** Taps and long presses select points of the first line. */
  lines: readonly ChartLine[];
  axes: AxisLook;
  /** A value that is always in view, such as 0. */
  baseline?: number;
  /** Dots that mark events on the first line. */
  dots?: readonly ChartDot[];
  /** Texts beside points of the first line, the most important first. Those without room are left out. */
  notes?: readonly ChartNote[];
  /** The marker that follows the finger after a long press. */
  trackball?: TrackballLook;
  /** Returns the text that is shown for a few seconds beside a tapped point. */
  tapText?: (index: number) => string;
  /** Whether the page around the chart scrolls. True by default. */
  inScrolledPage?: boolean;
}

const NO_DOTS: ChartDot[] = [];
const NO_NOTES: ChartNote[] = [];

/** Draws values over time as lines. */
export const TimeChart = observer(function TimeChart(props: TimeChartProps) {
  const { times, lines, axes, baseline, zoom, dots = NO_DOTS, notes = NO_NOTES, trackball, tapText } = props;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [touch] = useState(() => new ChartTouch());
  // biome-ignore lint/correctness/useExhaustiveDependencies: a touched point is an index into the old `times`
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
