import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

export function NoAipPlansView() {
  return (
    <View style={styles.card}>
      <Label color={AppColors.textBody}>暂无定投计划</Label>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 170,
    marginTop: 10,
    marginHorizontal: 15,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: AppColors.white,
  },
});
