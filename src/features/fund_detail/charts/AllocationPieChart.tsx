import { StyleSheet, View } from "react-native";
import { doubleText } from "@/core/text";
import { Ring } from "@/ui_kit/charts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface PieSlice {
  name: string;
  percent: number;
  colour: string;
}

/** The fifth colour is grey, because the fifth industry is 其他 (all others). Longer lists go on with `furtherColour`. */
const sliceColours = ["#D32B2B", "#59A8FF", "#AD71FC", "#FFB540", "#999999"];
const furtherColour = (index: number) => `hsl(${(index * 100) % 360}, 20%, 70%)`;

/** Returns the slices of a ring. Their colours depend on the order, so that the ring and its legend match. */
export function allocationPieSlices(shares: { name?: string; percent?: number }[] | undefined): PieSlice[] {
  return (shares ?? []).map(({ name = "--", percent = 0 }, index) => ({
    name,
    percent,
    colour: sliceColours[index] ?? furtherColour(index),
  }));
}

export interface AllocationPieChartProps {
  slices: PieSlice[];
  /** The entries of the legend, if it lists more than the ring shows. */
  legendSlices?: PieSlice[];
  date?: string;
  dateCaption?: string;
  /** An entry at the top of the legend that isn't part of the ring. */
  header?: { label: string; value: string };
}

/** A ring with a legend that shows how a fund's money is invested. */
export function AllocationPieChart(props: AllocationPieChartProps) {
  const { slices, date = "", dateCaption = "更新日期", header } = props;
  return (
    <View style={styles.row}>
      <Ring
        slices={slices.map(({ percent, colour }) => ({ value: percent, color: colour }))}
        size={110}
        thickness={16}
        label={`占比图，${slices.map(({ name, percent }) => `${name}${percent}%`).join("，")}`}
      >
        {date !== "" && (
          <>
            <Label size={11} lineHeight={1.5} color={AppColors.textBody}>
              {date}
            </Label>
            <Label size={10} lineHeight={1.5} color={AppColors.textSecondary}>
              {dateCaption}
            </Label>
          </>
        )}
      </Ring>
      <View style={styles.legend}>
        {header && <LegendRow name={header.label} value={header.value} />}
        {listedSlices(props).map(({ name, percent, colour }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two investments may have the same name
          <LegendRow key={index} name={name} value={`${doubleText(percent)}%`} colour={colour} />
        ))}
      </View>
    </View>
  );
}

function listedSlices({ slices, legendSlices = [] }: AllocationPieChartProps): PieSlice[] {
  return legendSlices.length > 0 ? legendSlices : slices;
}

function LegendRow({ name, value, colour = "transparent" }: { name: string; value: string; colour?: string }) {
  return (
    <View style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: colour }]} />
      <Label size={12} lineHeight={1.5} color={AppColors.textBody} numberOfLines={1} style={styles.name}>
        {name}
      </Label>
      <Label size={12} lineHeight={1.5} align="right" numberOfLines={1} style={styles.value}>
        {value}
      </Label>
    </View>
  );
}

/** In points. Includes the space between two entries. */
const LEGEND_ROW_HEIGHT = 24;

export function legendHeight(props: AllocationPieChartProps): number {
  return (listedSlices(props).length + (props.header ? 1 : 0)) * LEGEND_ROW_HEIGHT;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  legend: { flex: 1, marginLeft: 17, justifyContent: "center" },
  entry: { flexDirection: "row", height: LEGEND_ROW_HEIGHT },
  dot: { width: 6, height: 6, marginTop: 6, borderRadius: 3, marginRight: 8 },
  name: { flex: 1 },
  value: { width: 60 },
});
