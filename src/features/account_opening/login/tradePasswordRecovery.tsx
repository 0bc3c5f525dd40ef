import { StyleSheet } from "react-native";
import { isPasswordLocked, offerNewPassword } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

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
