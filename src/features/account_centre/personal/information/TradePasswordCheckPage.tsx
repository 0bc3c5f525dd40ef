import { observer } from "mobx-react-lite";
import { ActivityIndicator } from "react-native";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { TradePasswordCheckPageState } from "./TradePasswordCheckPageState";

export const TradePasswordCheckPage = observer(function TradePasswordCheckPage({
  args,
}: PageProps<"TradePasswordCheckPage">) {
  const state = usePageState(() => new TradePasswordCheckPageState(args));
  const { password, isVerifying } = state;
  return (
    <InputPage heading="验证交易密码" explanation="请输入基金账户当前交易密码">
      <TextInputRow
        field={password}
        hint="交易密码"
        autoComplete="off"
        trailing={
          isVerifying && (
            <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="验证中" style={{ height: 40 }} />
          )
        }
        onSubmitEditing={() => state.verify()}
      />
      <GradientButton
        text="下一步"
        radius={22}
        enabled={password.text !== "" && !isVerifying}
        onPress={() => state.verify()}
        style={{ marginTop: 32 }}
      />
    </InputPage>
  );
});
