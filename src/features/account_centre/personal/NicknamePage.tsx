import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import { scaled } from "@/ui_kit/layout/screen";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { NicknamePageState } from "./NicknamePageState";

export const NicknamePage = observer(function NicknamePage({ args, page }: PageProps<"NicknamePage">) {
  const state = usePageState(() => new NicknamePageState(page));
  return (
    <InputPage
      heading={args.title}
      explanation={
        <Label size={scaled(16)} color={AppColors.textSecondary} lineHeight={1.5}>
          {args.rule}
        </Label>
      }
    >
      <TextInputRow
        field={state.nickname}
        hint="昵称"
        font="DIN-Regular"
        clearable
        autoFocus
        onSubmitEditing={() => state.save()}
      />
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
