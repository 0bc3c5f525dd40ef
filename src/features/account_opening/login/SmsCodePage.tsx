/*
 * Draws the page that takes an SMS code, for several flows that each supply their own heading. The
 * code and the countdown live in `SmsCodePageState`, and the explanation shows the mobile number
 * with its middle masked. The button and the keyboard's submit key run the same `submit`.
 */
import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeRow } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { SmsCodePageState } from "./SmsCodePageState";

export const SmsCodePage = observer(function SmsCodePage({ args }: PageProps<"SmsCodePage">) {
  const state = usePageState(() => new SmsCodePageState(args));
  const submit = () => state.submit();
  return (
    <InputPage
      heading={args.title}
      explanation={`验证码已发送至${InputRules.maskMiddle(args.mobile)}`}
      explanationSize={16}
    >
      <SmsCodeRow field={state.code} sms={state.sms} hint="验证码" autoFocus onSubmitEditing={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
