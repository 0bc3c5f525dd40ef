import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileAndCodeRows } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { BindMobilePageState } from "./BindMobilePageState";

export const BindMobilePage = observer(function BindMobilePage({ args, page }: PageProps<"BindMobilePage">) {
  const state = usePageState(() => new BindMobilePageState(page, args));
  const submit = () => state.submit();
  return (
    <InputPage heading={args.title}>
      <MobileAndCodeRows mobile={state.mobile} code={state.code} sms={state.sms} onSubmit={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
