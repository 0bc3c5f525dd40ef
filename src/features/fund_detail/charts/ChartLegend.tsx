import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { formatSigned } from "@/ui_kit/format/numbers";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { Label } from "@/ui_kit/views/Label";
import type { ChartPoint } from "./ChartPoint";

const GREY = "#6D6D6D";

interface ChartLegendItemProps {
  colour: string;
  label: string;
  value: string;
  /** The font size of the label. */
  size?: number;
}

/** The name of a chart's line and its value. Without enough room, only the name is cut off. */
export function ChartLegendItem({ colour, label, value, size = 11 }: ChartLegendItemProps) {
  return (
    <View style={styles.item}>
      <View style={[styles.dot, { backgroundColor: colour }]} />
      <Label size={size} font="DIN-Regular" color={GREY} numberOfLines={1} style={styles.label}>
        {label}
      </Label>
      <Label size={Math.min(10, size)} font="DIN-Medium" color={riseFallColor(value)} style={styles.value}>
        <Label size={size} font="DIN-Regular" color={GREY}>
          :
        </Label>
        {value}
      </Label>
    </View>
  );
}

interface TrendPointRowProps {
  /** The name of the fund's return, such as 近一年. */
  label: string;
  point: ChartPoint | undefined;
  referenceName: string;
  size?: number;
  /** More `ChartLegendItem`s, shown after the three returns. */
  children?: ReactNode;
}

/** The returns of a fund, of similar funds and of an index on the day of `point`. */
export function TrendPointRow({ label, point, referenceName, size, children }: TrendPointRowProps) {
  return (
    <View style={styles.row}>
      <ChartLegendItem colour="#E8453C" label={label} value={returnText(point?.y)} size={size} />
      <ChartLegendItem colour="#435CDA" label="同类平均" value={returnText(point?.y1)} size={size} />
      <ChartLegendItem colour="#D7AE70" label={referenceName} value={returnText(point?.y2)} size={size} />
      {children}
    </View>
  );
}

/** Formats a fraction such as 0.1234 as "+12.34%". Returns "--" for `undefined`. */
export function returnText(value: number | undefined): string {
  return formatSigned(value && value * 100, { plus: true, percent: true, whenMissing: "--" });
}

const styles = StyleSheet.create({
  row: { maxWidth: "100%", flexDirection: "row", flexWrap: "wrap", justifyContent: "center", columnGap: 15 },
  item: { maxWidth: "100%", flexDirection: "row", alignItems: "center" },
  dot: { width: 6, height: 6, borderRadius: 3, marginRight: 4 },
  label: { flexShrink: 1 },
  value: { flexShrink: 0 },
});
