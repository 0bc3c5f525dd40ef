import { StyleSheet, View } from "react-native";
import { scaled } from "@/ui_kit/layout/screen";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";

export function CancellationSubmittedPage() {
  return (
    <View style={styles.page}>
      <AppBar title="账户注销" />
      <View style={styles.content}>
        <Picture name="static/images/ic_ta_success_red.png" size={80} />
        <Label size={scaled(16)} weight="500" color={AppColors.textTitle} lineHeight={1.6} style={styles.result}>
          {"  您的销户申请已提交,请等待2-7个工作日完成确认。"}
        </Label>
        <GradientButton
          text="返回首页"
          radius={8}
          enabled
          onPress={() => resetToPage("HomePage")}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { alignItems: "center", paddingHorizontal: 25, paddingTop: 44 },
  result: { marginTop: 44 },
  button: { alignSelf: "stretch", marginTop: 40 },
});
