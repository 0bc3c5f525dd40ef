import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FundAccountLoginPageState } from "./FundAccountLoginPageState";

export const FundAccountLoginPage = observer(function FundAccountLoginPage({
  args,
}: PageProps<"FundAccountLoginPage">) {
  const state = usePageState(() => new FundAccountLoginPageState(args?.onDone));
  return (
    <InputPage heading="基金账号登录">
      <TextInputRow field={state.certificate} hint="身份证/港澳通行证/台胞证" font="DIN-Regular" clearable />
      <TextInputRow
        field={state.password}
        hint="请输入交易密码"
        font="DIN-Regular"
        onSubmitEditing={() => state.submit()}
      />
      <Touchable onPress={() => state.recoverPassword()} hitSlop={10} style={styles.forgotten}>
        <Label size={12} color={AppColors.textSecondary}>
          忘记密码?
        </Label>
      </Touchable>
      <GradientButton text="登录" radius={22} enabled={state.isComplete} onPress={() => state.submit()} />
    </InputPage>
  );
});

const styles = StyleSheet.create({ forgotten: { alignSelf: "flex-end", marginTop: 16, marginBottom: 32 } });
