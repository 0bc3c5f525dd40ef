/*
 * Puts three figures of a holding side by side in columns of equal width. Each passes through
 * `Figure`, which formats the number and picks a font size to suit the resulting text.
 */
import { StyleSheet, View } from "react-native";
import type { FundChannelVO } from "@/api/trade/redemption";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** Shows the value of a holding, its shares, and how many of them can be sold now. */
export function HoldingFigures({ holding }: { holding: FundChannelVO }) {
  const { holdAssets, holdShare, usableShare } = holding;
  return (
    <View style={styles.row}>
      <Figure label="参考市值(元)" value={holdAssets} />
      <Figure label="基金份额(份)" value={holdShare} />
      <Figure label="可用份额(份)" value={usableShare} />
    </View>
  );
}

/**
 * Only a missing value becomes "--"; a holding of 0 is still shown as a number. The size is worked
 * out from the formatted text, separators included, so the formatting has to come first.
 */
function Figure({ label, value }: { label: string; value: number | undefined }) {
  const text = value === undefined ? "--" : TextFormat.thousands(value);
  return (
    <View style={styles.figure}>
      <Label size={11} color={AppColors.textSecondary}>
        {label}
      </Label>
      <Label size={fittingSize(15, text, 11)} font="DIN-Medium" numberOfLines={1}>
        {text}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  figure: { flex: 1, gap: 6 },
});
