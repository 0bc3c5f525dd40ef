/*
 * Draws the form on which a user types a new login password twice and, for some purposes, an
 * invitation code. The component keeps no form data itself: the fields, the rules and the
 * submission live in one `SetLoginPasswordPageState`, and the observer redraws when that state
 * changes. The button and the keyboard's submit key on the rows after the first run the same
 * `submit`.
 */
import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { SetLoginPasswordPageState } from "./SetLoginPasswordPageState";

/** Rules for the passwords that a phone suggests. */
const RULES = "minlength: 8; maxlength: 16; required: lower; required: digit;";

export const SetLoginPasswordPage = observer(function SetLoginPasswordPage({
  args,
  page,
}: PageProps<"SetLoginPasswordPage">) {
  const state = usePageState(() => new SetLoginPasswordPageState(page, args));
  // Both password rows get the same settings. `new-password` tells the phone that it may suggest a
  // password here instead of filling in a stored one.
  const secret = { autoComplete: "new-password", passwordRules: RULES, clearable: true, revealable: true } as const;
  const submit = () => state.submit();
  return (
    <InputPage
      heading="设置密码"
      check={state.check}
      explanation={"·8-16位，须有字母、数字组合\n·建议不要包含重复数字、字母和生日相关信息"}
    >
      <CheckedRow name="password">
        <TextInputRow field={state.password} hint="输入登录密码" next={state.repeated} {...secret} />
      </CheckedRow>
      <CheckedRow name="repeated">
        <TextInputRow
          field={state.repeated}
          hint="再次输入密码"
          next={state.asksForInvitation ? state.invitation : undefined}
          onSubmitEditing={submit}
          {...secret}
        />
      </CheckedRow>
      {state.asksForInvitation && (
        <TextInputRow field={state.invitation} hint="邀请码（选填）" inputMode="numeric" onSubmitEditing={submit} />
      )}
      <GradientButton text="完成" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});
