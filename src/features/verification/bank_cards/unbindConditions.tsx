import { StyleSheet, View } from "react-native";
import { bottomSheet } from "@/ui_kit/dialog/bottomSheet";
import { PlainTextButton } from "@/ui_kit/forms/textButtons";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

const CONDITIONS = ["1.无基金份额", "2.无待确认的交易申请", "3.无未到账银行卡的在途交易", "4.无有效协议（定投类）"];

/** Shows the conditions for unbinding a bank card. `onNext` is called if the user continues. */
export function showUnbindConditions(onNext: () => void): void {
  const dialog = bottomSheet();
  dialog.add(
    <View style={styles.content}>
      <View style={styles.title}>
        <Picture name="static/images/ic_unbind.png" size={20} />
        <Label role="heading" size={16} weight="500">
          如需解绑银行卡请确认以下信息
        </Label>
      </View>
      <Label color={AppColors.textBody} lineHeight={2.2}>
        {CONDITIONS.join("\n")}
      </Label>
      <View style={styles.buttons}>
        <PlainTextButton
          text="取消"
          color={AppColors.brandRed}
          onPress={() => dialog.dismiss()}
          style={styles.cancel}
        />
        <PlainTextButton
          text="下一步"
          color={AppColors.white}
          onPress={() => dialog.closeThen(onNext)}
          style={styles.next}
        />
      </View>
    </View>,
  );
  dialog.add(<ScreenFoot least={32} />);
  dialog.show();
}

const button = { flex: 1, borderRadius: 22 };

const styles = StyleSheet.create({
  content: { alignSelf: "stretch", minHeight: 288, paddingHorizontal: 20, paddingTop: 24, gap: 16 },
  title: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 6 },
  buttons: { flexDirection: "row", gap: 12, marginTop: "auto" },
  cancel: { ...button, backgroundColor: AppColors.pageBackground },
  next: { ...button, backgroundColor: AppColors.brandRed },
});
