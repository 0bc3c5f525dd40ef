import { type ComponentType, useMemo, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { isoDay } from "@/core/time";
import { type AxisLook, type ChartLine, ChartZoom, Ring, TimeChart, type TrackballLook } from "@/ui_kit/charts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";

const axes: AxisLook = {
  size: 10,
  hasGrid: true,
  timeText: (time) => isoDay(new Date(time)).slice(2),
  valueText: (value) => `${value.toFixed(2)}%`,
};
const trackball: TrackballLook = { line: "vertical", color: AppColors.brandRed, dot: 6, showsValues: true };
const DAY = 86_400_000;
const FIRST_DAY = Date.parse("2019-01-02");

const days = (count: number) => Array.from({ length: count }, (_, index) => FIRST_DAY + index * DAY);

/** Returns values that change like prices. They are the same every time. */
function walk(count: number, seed: number): number[] {
  let [value, state] = [0, seed];
  return Array.from({ length: count }, () => {
    state = (state * 48_271) % 2_147_483_647;
    value += (state / 2_147_483_647 - 0.485) * 2;
    return value;
  });
}

const red = (values: ChartLine["values"], fill?: number): ChartLine => ({ values, color: "#D32B2B", width: 1.5, fill });

const samples: { title: string; lines: ChartLine[] }[] = [
  {
    title: "2500个点，三条线",
    lines: [
      red(walk(2500, 7)),
      { values: walk(2500, 11), color: "#3E5CD7", width: 1 },
      { values: walk(2500, 23), color: "#D7AE70", width: 1 },
    ],
  },
  { title: "60个点", lines: [red(walk(60, 5), 0.12)] },
  {
    title: "有间断",
    lines: [red(walk(60, 3).map((value, index) => (index % 20 > 14 && index % 20 !== 17 ? undefined : value)))],
  },
  { title: "都为负", lines: [red(walk(120, 9).map((value) => -1234 - Math.abs(value)))] },
  { title: "不变", lines: [red(Array(30).fill(1.5))] },
  { title: "只有一个点", lines: [red([3.21])] },
];

function LinesSection() {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {samples.map(({ title, lines }) => (
        <SectionCard key={title} title={title}>
          <SampleChart title={title} lines={lines} />
        </SectionCard>
      ))}
    </ScrollView>
  );
}

function SampleChart({ title, lines }: { title: string; lines: ChartLine[] }) {
  const [zoom] = useState(() => new ChartZoom(0.05));
  const count = lines[0]?.values.length ?? 0;
  const times = useMemo(() => days(count), [count]);
  const dots = useMemo(
    () =>
      count > 50 ? [0.1, 0.14, 0.5, 0.95].map((part) => ({ index: Math.floor(part * count), color: "#3E5CD7" })) : [],
    [count],
  );
  const notes = useMemo(
    () => dots.map((dot, index) => ({ ...dot, text: ["买入", "分红", "转入", "卖出"][index] ?? "" })),
    [dots],
  );
  return (
    <View style={styles.chart}>
      <TimeChart
        label={title}
        times={times}
        lines={lines}
        axes={axes}
        zoom={zoom}
        zoomsByTaps
        dots={dots}
        notes={notes}
        trackball={trackball}
        tapText={(index) => isoDay(new Date(times[index] ?? 0))}
      />
    </View>
  );
}

function RingSection() {
  const slices = [62.5, 20, 10.25, 5, 2.25].map((value, index) => ({
    value,
    color: ["#D32B2B", "#59A8FF", "#AD71FC", "#FFB540", "#999999"][index] ?? "",
  }));
  return (
    <SectionCard title="资产配置" style={styles.ring}>
      <Ring slices={slices} size={110} thickness={16} label="资产配置">
        <Label size={11}>2026-03-31</Label>
      </Ring>
    </SectionCard>
  );
}

export const chartSections: { title: string; view: ComponentType }[] = [
  { title: "走势图", view: LinesSection },
  { title: "环形图", view: RingSection },
];

const styles = StyleSheet.create({
  content: { paddingVertical: 16 },
  chart: { height: 220 },
  ring: { marginTop: 16 },
});
