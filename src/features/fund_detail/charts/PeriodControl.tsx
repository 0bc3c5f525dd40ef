import { StyleSheet, View } from "react-native";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { chartPeriods } from "./periods";

interface PeriodControlProps {
  /** An index into `chartPeriods`. */
  period: number;
  /** Also called if the user taps the selected period. */
  onChoose: (period: number) => void;
}

/** The buttons that select the period of a chart. */
export function PeriodControl({ period, onChoose }: PeriodControlProps) {
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {chartPeriods.map(({ label, type }, index) => (
        <Touchable
          key={type}
          accessibilityRole="tab"
          aria-selected={index === period}
          onPress={() => onChoose(index)}
          hitSlop={{ top: 7, bottom: 7 }}
          style={[styles.cell, index > 0 && styles.next]}
        >
          <Label size={12} weight="500" lineHeight={1.5} color={index === period ? "#E8453C" : "#999999"}>
            {label}
          </Label>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", height: 30, borderWidth: 0.5, borderColor: "#EEEEEE" },
  cell: { flex: 1, alignItems: "center", justifyContent: "center" },
  next: { borderLeftWidth: 0.5, borderColor: "#EEEEEE" },
});
