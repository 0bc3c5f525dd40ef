/*
 * Lays out the form for the email address. `BindEmailPageState` holds the text, the check and the
 * rule for the button; the page only displays them and calls `save`, from the keyboard as well as
 * from the button. The keyboard isn't blocked by a disabled button, so `save` tests `canSave`
 * itself.
 */
import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { BindEmailPageState } from "./BindEmailPageState";

export const BindEmailPage = observer(function BindEmailPage({ args, page }: PageProps<"BindEmailPage">) {
  const state = usePageState(() => new BindEmailPageState(page, args));
  return (
    <InputPage heading="绑定邮箱" check={state.check}>
      <CheckedRow name="email">
        <TextInputRow
          field={state.email}
          hint="输入新邮箱地址,用于发送月度电子对账单"
          size={15}
          inputMode="email"
          autoComplete="email"
          clearable
          onSubmitEditing={() => state.save()}
        />
      </CheckedRow>
      <GradientButton
        text="保存"
        radius={22}
        enabled={state.canSave}
        onPress={() => state.save()}
        style={{ marginTop: 32 }}
      />
    </InputPage>
  );
});
