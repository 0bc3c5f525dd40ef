/*
 * Stacks a label, a value and a rate in one column. Value and rate are coloured separately, each
 * by its own text, and `accessible` lets a screen reader treat the three as one element.
 */
import { StyleSheet, View } from "react-native";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface HoldingFigureCellProps {
  label: string;
  value: string | undefined;
  rate?: string;
}

/** A profit in yuan, and in percent if there is a `rate`. */
export function HoldingFigureCell({ label, value, rate }: HoldingFigureCellProps) {
  return (
    <View accessible style={styles.cell}>
      <Label size={12} color={AppColors.textSecondary} numberOfLines={1}>
        {label}
      </Label>
      <Label
        size={fittingSize(16, value, 11)}
        font="DIN-Bold"
        color={riseFallColor(value, AppColors.textTitle)}
        numberOfLines={1}
      >
        {value}
      </Label>
      <Label size={12} font="DIN-Regular" color={riseFallColor(rate)} numberOfLines={1}>
        {rate}
      </Label>
    </View>
  );
}

/**
 * A third of the row, for the three cells that `ChannelFigures` puts side by side. Its details use
 * the same measures, so change both together.
 */
const styles = StyleSheet.create({ cell: { width: "33.3%", gap: 4, paddingRight: 8 } });
