import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileRow } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { VerifyRealNamePhonePageState } from "./VerifyRealNamePhonePageState";

export const VerifyRealNamePhonePage = observer(function VerifyRealNamePhonePage({
  args,
}: PageProps<"VerifyRealNamePhonePage">) {
  const state = usePageState(() => new VerifyRealNamePhonePageState(args));
  const submit = () => state.submit();
  return (
    <InputPage heading={args.title} explanation={args.subtitle} explanationSize={16}>
      <MobileRow field={state.mobile} hint="手机号" autoFocus onSubmitEditing={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
