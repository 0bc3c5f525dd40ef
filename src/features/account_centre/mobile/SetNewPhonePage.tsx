import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileRow, SmsCodeRow } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { SetNewPhonePageState } from "./SetNewPhonePageState";

export const SetNewPhonePage = observer(function SetNewPhonePage({ args }: PageProps<"SetNewPhonePage">) {
  const state = usePageState(() => new SetNewPhonePageState(args));
  const submit = () => state.submit();
  return (
    <InputPage heading="设置新手机号码">
      <MobileRow field={state.mobile} next={state.code} hint="手机号" autoFocus />
      <SmsCodeRow field={state.code} sms={state.sms} hint="验证码" onSubmitEditing={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
