import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { sessionStore } from "@/core/store/SessionStore";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";

export const CurrentPhonePage = observer(function CurrentPhonePage({ args }: PageProps<"CurrentPhonePage">) {
  const mobile = sessionStore.user?.mobile ?? "";
  return (
    <View style={styles.page}>
      <AppBar title="" />
      <View style={styles.content}>
        <Label size={16} color={AppColors.textBody} align="center">
          当前绑定手机号
        </Label>
        <Label size={24} weight="500" color={AppColors.textTitle} align="center" style={styles.mobile}>
          {`+86 ${InputRules.maskMiddle(mobile)}`}
        </Label>
        <GradientButton
          text="更换手机号"
          radius={22}
          enabled
          onPress={() => pushPage("NewPhonePage", { oldMobile: mobile, onDone: args?.onDone })}
        />
        <Label size={11} color={AppColors.textSecondary} lineHeight={1.6} style={styles.note}>
          绑定手机号是您登录资产账户,并接受交易信息通知的重要渠道,请谨慎更换
        </Label>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingHorizontal: 25, paddingTop: 60 },
  mobile: { marginTop: 12, marginBottom: 48 },
  note: { marginTop: 12 },
});
