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
  /** Of the label. */
  size?: number;
}

/** What a line stands for, and its value, which is whole however long the name is. */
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
  /** Names the fund's return. */
  label: string;
  point: ChartPoint | undefined;
  referenceName: string;
  size?: number;
  /** Further items. */
  children?: ReactNode;
}

/** A fund's return up to a day, beside those it is compared with. */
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

/** Of a fraction: 0.1234 → "+12.34%"; "--" when there is none. */
export function returnText(value: number | undefined): string {
  return formatSigned(value && value * 100, { plus: true, percent: true, whenMissing: "--" });
}

const styles = StyleSheet.create({
  // What finds no room beside the others stands beneath them.
  row: { maxWidth: "100%", flexDirection: "row", flexWrap: "wrap", justifyContent: "center", columnGap: 15 },
  item: { maxWidth: "100%", flexDirection: "row", alignItems: "center" },
  dot: { width: 6, height: 6, borderRadius: 3, marginRight: 4 },
  label: { flexShrink: 1 },
  value: { flexShrink: 0 },
});
