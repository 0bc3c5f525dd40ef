import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { IdentityVerificationPageState } from "./IdentityVerificationPageState";

export const IdentityVerificationPage = observer(function IdentityVerificationPage({
  args,
}: PageProps<"IdentityVerificationPage">) {
  const state = usePageState(() => new IdentityVerificationPageState(args));
  const submit = () => state.submit();
  return (
    <InputPage heading="身份认证">
      <TextInputRow field={state.custName} next={state.certificateNo} hint="姓名" autoComplete="name" clearable />
      <TextInputRow
        field={state.certificateNo}
        hint="实名认证时使用的证件号码"
        font="DIN-Regular"
        clearable
        onSubmitEditing={submit}
      />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
