import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { VerifyLoginPasswordPageState } from "./VerifyLoginPasswordPageState";

export const VerifyLoginPasswordPage = observer(function VerifyLoginPasswordPage() {
  const state = usePageState(() => new VerifyLoginPasswordPageState());
  const submit = () => state.submit();
  return (
    <InputPage
      heading="验证登录密码"
      explanation="为了保障您的账号安全，修改密码前请填写原登录密码"
      explanationSize={16}
    >
      <TextInputRow
        field={state.password}
        hint="请输入原登录密码"
        autoComplete="current-password"
        clearable
        revealable
        autoFocus
        onSubmitEditing={submit}
      />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 40 }} />
    </InputPage>
  );
});
