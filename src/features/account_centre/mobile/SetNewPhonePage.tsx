import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileAndCodeRows } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { SetNewPhonePageState } from "./SetNewPhonePageState";

export const SetNewPhonePage = observer(function SetNewPhonePage({ args, page }: PageProps<"SetNewPhonePage">) {
  const state = usePageState(() => new SetNewPhonePageState(page, args));
  const submit = () => state.submit();
  return (
    <InputPage heading="设置新手机号码">
      <MobileAndCodeRows mobile={state.mobile} code={state.code} sms={state.sms} onSubmit={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
