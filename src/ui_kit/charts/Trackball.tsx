import { observer } from "mobx-react-lite";
import { memo, type ReactNode } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import Svg, { Line } from "react-native-svg";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import type { AxisLook, Margins } from "./Axes";
import type { ChartTouch } from "./ChartTouch";
import { within } from "./ChartZoom";
import { textWidth } from "./noteLayout";
import type { Plot } from "./Plot";
import { spread } from "./spread";

/** The look of the marker that follows a finger on a chart. */
export interface TrackballLook {
  /** The direction of the line through the touched point. */
  line: "vertical" | "horizontal";
  color: string;
  /** The diameter of the dot on each line at the touched time. */
  dot: number;
  /** Whether each line's value is shown beside its dot. */
  showsValues?: boolean;
  /** The colour of a second line, which runs across the chart at the height of the finger. */
  crosshair?: string;
  /** A view on top of the touched point. */
  mark?: { width: number; height: number; view: ReactNode };
  /** A box beside the touched point. */
  tip?: { width: number; height: number; render: (index: number) => ReactNode };
}

interface TrackballProps {
  touch: ChartTouch;
  look: TrackballLook;
  plot: Plot;
  margins: Margins;
  axes: AxisLook;
}

export const Trackball = observer(function Trackball(props: TrackballProps) {
  const { touch, look, plot, margins, axes } = props;
  const { tracked: index } = touch;
  const place = plot.placeOf(index);
  if (!place) return null;
  const { x, y } = place;
  const finger = within(touch.fingerY, 0, plot.height);
  const points = plot.lines.flatMap(({ values, color }) => {
    const value = values[index];
    return value === undefined ? [] : [{ value, color, y: plot.y(value) }];
  });
  return (
    <View style={styles.layer} aria-hidden>
      <View style={{ left: margins.left, top: margins.top, width: plot.width, height: plot.height }}>
        {look.line === "vertical" ? (
          <DashedLine vertical length={plot.height} color={look.color} at={x} />
        ) : (
          <DashedLine length={plot.width} color={look.color} at={y} />
        )}
        {look.crosshair && <DashedLine length={plot.width} color={look.crosshair} thickness={0.5} at={finger} />}
        {look.mark && <Mark {...look.mark} {...{ x, y }} />}
        {points.map((point) => (
          <View key={point.color} style={[styles.dot, dotAt(x, point.y, look.dot), { borderColor: point.color }]} />
        ))}
        {look.showsValues && <Values {...{ points, x, plot, axes }} />}
        {look.tip && <Tip {...look.tip} {...{ x, y, plot, index }} />}
      </View>
      <AxisLabel
        text={axes.valueText(plot.valueAt(look.crosshair ? finger : y))}
        centre={margins.top + (look.crosshair ? finger : y)}
      />
      <TimeLabel text={(axes.trackedTimeText ?? axes.timeText)(plot.times[index] ?? 0)} {...{ x, plot, margins }} />
    </View>
  );
});

interface DashedLineProps {
  vertical?: boolean;
  length: number;
  color: string;
  thickness?: number;
  at: number;
}

/** A dashed line. Moving it doesn't draw its dashes again. */
function DashedLine({ at, ...dashes }: DashedLineProps) {
  const move = dashes.vertical ? { translateX: at - 0.5 } : { translateY: at - 0.5 };
  return (
    <View style={[styles.line, { transform: [move] }]}>
      <Dashes {...dashes} />
    </View>
  );
}

const Dashes = memo(function Dashes({ vertical, length, color, thickness = 1 }: Omit<DashedLineProps, "at">) {
  const end = vertical ? { x1: 0.5, y1: 0, x2: 0.5, y2: length } : { x1: 0, y1: 0.5, x2: length, y2: 0.5 };
  return (
    <Svg width={vertical ? 1 : length} height={vertical ? length : 1}>
      <Line {...end} stroke={color} strokeWidth={thickness} strokeDasharray="2 2" />
    </Svg>
  );
});

function dotAt(x: number, y: number, size: number): ViewStyle {
  return { left: x - size / 2, top: y - size / 2, width: size, height: size, borderRadius: size / 2 };
}

interface ValuesProps {
  points: { value: number; color: string; y: number }[];
  x: number;
  plot: Plot;
  axes: AxisLook;
}

/** Draws the lines' values on the side with more room. They don't overlap, even if their points are close together. */
function Values({ points, x, plot, axes }: ValuesProps) {
  const tops = spread(
    points.map(({ y }) => y - VALUE.height / 2),
    VALUE.height + 1,
    plot.height - VALUE.height,
  );
  return points.map(({ value, color }, index) => {
    const text = axes.valueText(value);
    const width = Math.ceil(textWidth(text, VALUE.size)) + 6;
    const left = x > plot.width / 2 ? x - 8 - width : x + 8;
    return (
      <View key={color} style={[styles.value, { left, top: tops[index], width, backgroundColor: color }]}>
        <Label size={VALUE.size} font="DIN-Medium" color={AppColors.white} numberOfLines={1}>
          {text}
        </Label>
      </View>
    );
  });
}

interface MarkProps extends NonNullable<TrackballLook["mark"]> {
  x: number;
  y: number;
}

function Mark({ width, height, view, x, y }: MarkProps) {
  return (
    <View style={styles.marked}>
      <View style={[styles.mark, { left: x - width / 2, top: y - height / 2, width, height }]}>{view}</View>
    </View>
  );
}

interface TipProps extends NonNullable<TrackballLook["tip"]> {
  x: number;
  y: number;
  plot: Plot;
  index: number;
}

function Tip({ width, height, render, x, y, plot, index }: TipProps) {
  const left = x > plot.width / 2 ? x - 10 - width : x + 10;
  const top = within(y - height - 10, 0, plot.height - height);
  return <View style={[styles.tip, { left, top, width, height }]}>{render(index)}</View>;
}

function AxisLabel({ text, centre }: { text: string; centre: number }) {
  const width = Math.ceil(textWidth(text, AXIS.size)) + 4;
  return (
    <View style={[styles.axis, { left: 0, top: Math.max(centre - AXIS.height / 2, 0), width }]}>
      <AxisText text={text} />
    </View>
  );
}

function TimeLabel({ text, x, plot, margins }: { text: string; x: number; plot: Plot; margins: Margins }) {
  const width = Math.ceil(textWidth(text, AXIS.size)) + 6;
  const left = within(margins.left + x - width / 2, 0, margins.left + plot.width + margins.right - width);
  return (
    <View style={[styles.axis, { left, top: margins.top + plot.height + 1, width }]}>
      <AxisText text={text} />
    </View>
  );
}

function AxisText({ text }: { text: string }) {
  return (
    <Label size={AXIS.size} font="DIN-Regular" color={AppColors.white} numberOfLines={1}>
      {text}
    </Label>
  );
}

const AXIS = { size: 12, height: 18 };
const VALUE = { size: 10, height: 15 };

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  line: { position: "absolute", left: 0, top: 0 },
  dot: { position: "absolute", borderWidth: 2, backgroundColor: AppColors.white },
  value: {
    position: "absolute",
    height: VALUE.height,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 2,
  },
  marked: { ...StyleSheet.absoluteFill, overflow: "hidden" },
  mark: { position: "absolute" },
  tip: { position: "absolute" },
  axis: {
    position: "absolute",
    height: AXIS.height,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 2,
    backgroundColor: AppColors.brandRed,
  },
});
