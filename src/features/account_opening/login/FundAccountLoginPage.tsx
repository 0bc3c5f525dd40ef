import { observer } from "mobx-react-lite";
import { recoverTradePassword } from "@/features/verification";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { FundAccountLoginPageState } from "./FundAccountLoginPageState";
import { ForgottenPasswordLink } from "./tradePasswordRecovery";

export const FundAccountLoginPage = observer(function FundAccountLoginPage({
  args,
  page,
}: PageProps<"FundAccountLoginPage">) {
  const state = usePageState(() => new FundAccountLoginPageState(page, args?.onDone));
  return (
    <InputPage heading="基金账号登录">
      <TextInputRow
        field={state.certificate}
        next={state.password}
        hint="身份证/港澳通行证/台胞证"
        autoComplete="off"
        font="DIN-Regular"
        clearable
      />
      <TextInputRow
        field={state.password}
        hint="请输入交易密码"
        autoComplete="off"
        font="DIN-Regular"
        onSubmitEditing={() => state.submit()}
      />
      <ForgottenPasswordLink onPress={() => recoverTradePassword()} />
      <GradientButton text="登录" radius={22} enabled={state.isComplete} onPress={() => state.submit()} />
    </InputPage>
  );
});
