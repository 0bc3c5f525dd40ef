import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileRow } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { NewPhonePageState } from "./NewPhonePageState";

export const NewPhonePage = observer(function NewPhonePage({ args }: PageProps<"NewPhonePage">) {
  const state = usePageState(() => new NewPhonePageState(args));
  const submit = () => state.submit();
  return (
    <InputPage
      heading="请输入新手机号码"
      explanation={
        <Label
          size={15}
          color={state.isUnchanged ? "#FF5252" : AppColors.textSecondary}
          lineHeight={1.5}
          aria-live="polite"
        >
          {state.isUnchanged ? "新手机号不能与旧手机号相同" : "请确认新手机号码可以正常接收短信"}
        </Label>
      }
    >
      <MobileRow field={state.mobile} autoFocus onSubmitEditing={submit} />
      <GradientButton
        text="下一步"
        radius={22}
        enabled={state.mobile.text !== ""}
        onPress={submit}
        style={{ marginTop: 32 }}
      />
    </InputPage>
  );
});
