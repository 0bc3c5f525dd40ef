import { Linking, StyleSheet } from "react-native";
import { customerServiceHotline } from "@/core/config/settings";
import { showCardSheet } from "@/ui_kit/pickers/actionSheets";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

const GRAY = "#6D6D6D";

/** Offers to call the customer service. */
export function showContactSheet(): void {
  showCardSheet((dialog) => {
    // On a device that can't make calls nothing happens, but the user can read the number on the sheet.
    const call = () => Linking.openURL(`tel://${customerServiceHotline}`).catch(() => {});
    return (
      <>
        <Label size={13} color={GRAY} align="center" style={styles.title}>
          联系我们
        </Label>
        <Touchable onPress={() => dialog.closeThen(call)} style={styles.hotline}>
          <Label size={16} color={AppColors.brandRed}>
            {customerServiceHotline}
          </Label>
          <Label size={11} color={GRAY}>
            服务时间：交易日9-11:30/13:00-17:00
          </Label>
        </Touchable>
      </>
    );
  });
}

const styles = StyleSheet.create({
  title: { paddingVertical: 14 },
  hotline: {
    alignItems: "center",
    gap: 6,
    paddingVertical: 14,
    borderTopWidth: 0.5,
    borderTopColor: AppColors.shadow,
  },
});
