import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { ForgottenPasswordLink } from "../../login/tradePasswordRecovery";
import { LinkTradePasswordPageState } from "./LinkTradePasswordPageState";

export const LinkTradePasswordPage = observer(function LinkTradePasswordPage({
  args,
}: PageProps<"LinkTradePasswordPage">) {
  const state = usePageState(() => new LinkTradePasswordPageState(args));
  return (
    <InputPage heading="验证交易密码" explanation="请输入基金账户当前交易密码">
      <TextInputRow field={state.password} hint="交易密码" autoComplete="off" onSubmitEditing={() => state.submit()} />
      <ForgottenPasswordLink onPress={() => state.recoverPassword()} />
      <GradientButton text="下一步" radius={22} enabled={state.password.text !== ""} onPress={() => state.submit()} />
    </InputPage>
  );
});
