import { memo } from "react";
import { PixelRatio, StyleSheet, View } from "react-native";
import { Label } from "../views/Label";
import { within } from "./ChartZoom";
import { textWidth } from "./noteLayout";
import { type ChartLine, type Plot, paddedValues, rangeOf } from "./Plot";

export interface AxisLook {
  /** The font size of the labels. */
  size: number;
  timeText: (time: number) => string;
  /** Like `timeText`, but for the time under the finger, where there is room for a longer text. */
  trackedTimeText?: (time: number) => string;
  valueText: (value: number) => string;
  /** The times to label. By default, labels are shown at equal distances. */
  timeLabels?: readonly TimeLabel[];
  /** Whether there is a line across the chart at each labelled value. */
  hasGrid?: boolean;
}

interface TimeLabel {
  time: number;
  text: string;
}

export interface Margins {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Returns the space for the labels around the chart. The left margin fits the widest label at any zoom. */
export function marginsOf({ size, valueText }: AxisLook, lines: readonly ChartLine[]): Margins {
  const ends = paddedValues(rangeOf(lines.flatMap(({ values }) => values)));
  const widest = Math.max(...ends.map((value) => textWidth(valueText(value), size)));
  return { left: Math.ceil(widest) + 8, top: 4, right: 10, bottom: 20 };
}

interface AxesProps {
  plot: Plot;
  margins: Margins;
  look: AxisLook;
}

export const Axes = memo(function Axes({ plot, margins, look }: AxesProps) {
  const { size, valueText, hasGrid } = look;
  const crisp = (place: number) => PixelRatio.roundToNearestPixel(place);
  return (
    <>
      {plot.ticks.map((value) => {
        const top = crisp(margins.top + plot.y(value));
        return (
          <View key={value}>
            {hasGrid && <View style={[styles.across, { top, left: margins.left, width: plot.width }]} />}
            <Label
              size={size}
              color={LABEL}
              font="DIN-Regular"
              align="right"
              numberOfLines={1}
              style={[styles.label, { top: top - size * 0.7, width: margins.left - 5, lineHeight: size * 1.4 }]}
            >
              {valueText(value)}
            </Label>
          </View>
        );
      })}
      <View style={[styles.up, { left: margins.left, top: margins.top, height: plot.height }]} />
      {timeLabelsOf(plot, look).map(({ text, left, width }) => (
        <Label
          key={left}
          size={size}
          color={LABEL}
          font="DIN-Regular"
          align="center"
          numberOfLines={1}
          style={[styles.label, { left: margins.left + left, top: margins.top + plot.height + 5, width }]}
        >
          {text}
        </Label>
      ))}
    </>
  );
});

interface PlacedLabel {
  text: string;
  left: number;
  width: number;
}

/** Returns the labels of the times, from right to left. Labels that would overlap a later one are left out. */
function timeLabelsOf(plot: Plot, look: AxisLook): PlacedLabel[] {
  const widthOf = (text: string) => Math.ceil(textWidth(text, look.size)) + 2;
  const atEqualDistances = () => {
    const width = widthOf(look.timeText(0));
    const count = within(Math.floor(plot.width / (1.4 * width)), 2, 5);
    const centres = Array.from(
      { length: count },
      (_, index) => width / 2 + (index / (count - 1)) * (plot.width - width),
    );
    // The labels at the edges show the first and the last time in view.
    const times = new Set([0, ...centres.slice(1, -1), plot.width].map((x) => plot.timeNear(x)));
    return [...times].map((time) => ({ time, text: look.timeText(time) }));
  };
  const placed: PlacedLabel[] = [];
  // Begins with the latest time, because its label must never be left out.
  for (const { time, text } of [...(look.timeLabels ?? atEqualDistances())].reverse()) {
    const width = widthOf(text);
    const left = within(plot.x(time) - width / 2, 0, plot.width - width);
    if (left + width + 6 <= (placed.at(-1)?.left ?? Number.POSITIVE_INFINITY)) placed.push({ text, left, width });
  }
  return placed;
}

const LABEL = "#909090";
const LINE = "#F5F5F5";

const styles = StyleSheet.create({
  label: { position: "absolute" },
  across: { position: "absolute", height: 1, backgroundColor: LINE },
  up: { position: "absolute", width: 1, backgroundColor: LINE },
});
