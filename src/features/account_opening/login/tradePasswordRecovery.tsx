import { StyleSheet } from "react-native";
import { isPasswordLocked, offerNewPassword } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** Shows why a trade password wasn't accepted. If it is locked, offers to set a new one. */
export function showTradePasswordFailure(error: unknown, onRecover: () => void): void {
  if (isPasswordLocked(error)) offerNewPassword(onRecover);
  else showFailure(error);
}

/** The link 忘记密码 under the input for the trade password. */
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
