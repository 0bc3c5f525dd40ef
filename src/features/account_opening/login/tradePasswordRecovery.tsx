import { StyleSheet } from "react-native";
import { isPasswordLocked, offerNewPassword } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** The way to a new trade password begins with the mobile number that the house knows. */
export function recoverTradePassword(): void {
  pushPage("VerifyRealNamePhonePage", {
    title: "验证实名认证手机号",
    subtitle: "为了保证您的账户安全,请输入实名认证时绑定的手机号信息",
    purpose: "12",
  });
}

/** Tells of a trade password that wasn't accepted. For a locked one there is a way out. */
export function showTradePasswordFailure(error: unknown, onRecover: () => void): void {
  if (isPasswordLocked(error)) offerNewPassword(onRecover);
  else showFailure(error);
}

/** Under the input of the trade password. */
export function ForgottenPasswordLink({ onPress }: { onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={10} style={styles.forgotten}>
      <Label size={12} color={AppColors.textSecondary}>
        忘记密码?
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({ forgotten: { alignSelf: "flex-end", marginTop: 16, marginBottom: 32 } });
