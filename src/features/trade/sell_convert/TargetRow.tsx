import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { TargetFundChoice } from "./TargetFundPickerPageState";

/** The fund into which the shares are converted. Without `onPick` the user can't choose another one. */
export function TargetRow({ target, onPick }: { target: TargetFundChoice | undefined; onPick?: () => void }) {
  return (
    <>
      <View style={styles.way}>
        <Picture name="static/images/ic_trade_trans.png" size={16} />
        <Label size={12} color={AppColors.textSecondary}>
          转换为
        </Label>
        <View style={styles.line}>
          <DashedLine />
        </View>
      </View>
      <Touchable onPress={onPick} disabled={!onPick} style={styles.target}>
        {!target && <Picture name="static/images/ic_select_target.png" size={16} />}
        <Label
          size={15}
          color={target ? AppColors.textTitle : AppColors.brandRed}
          numberOfLines={2}
          style={styles.name}
        >
          {target?.name ?? "选择转入基金"}
        </Label>
      </Touchable>
    </>
  );
}

const styles = StyleSheet.create({
  way: { marginTop: 16, flexDirection: "row", alignItems: "center", gap: 6 },
  line: { flex: 1 },
  target: { height: 44, marginBottom: -8, flexDirection: "row", alignItems: "center", gap: 6 },
  name: { flex: 1 },
});
