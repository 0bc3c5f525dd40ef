/*
 * Shows a fund's title as formatted by `TextFormat.fund`. It asks only for an optional name and
 * code, so whole trade terms can be passed as they are.
 */
import { StyleSheet } from "react-native";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

export function HoldingTitle({ fund }: { fund: { name?: string; code?: string } }) {
  return (
    <Label size={15} weight="500" color={AppColors.textTitle} style={styles.title}>
      {TextFormat.fund(fund)}
    </Label>
  );
}

const styles = StyleSheet.create({ title: { marginBottom: 14 } });
