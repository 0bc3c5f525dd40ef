import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** Joined to the top of the card beneath it, for funds whose periods follow each other. */
export function RollNotice() {
  return (
    <View style={styles.bar}>
      <Picture name="static/images/ic_notification.png" size={16} />
      <Label size={12} color={AppColors.orange}>
        默认到期后转入下一期，或可在到期日赎回
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 43,
    marginHorizontal: 16,
    paddingHorizontal: 11,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: AppColors.paleOrange,
  },
});
