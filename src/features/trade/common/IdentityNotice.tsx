import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";

/** Tells the user why a trade page uses personal data. */
export function IdentityNotice() {
  return (
    <BoxedText size={11} color={AppColors.textSecondary} lineHeight={1.5} box={{ paddingHorizontal: 16 }}>
      根据相关法律法规的规定，为检验您的身份有效性并保障您的资产安全，岚石橙舟APP会在为您提供相关服务时，处理您的身份信息、账户信息等相关个人信息，具体处理规则请详见隐私政策。
    </BoxedText>
  );
}
