/*
 * Asks whether the user has a bad credit record and, if so, for a description of it. The answers
 * live in a `CreditRecordFormPageState`, made from the page's arguments; the component reads them
 * and passes taps on to `choose` and `submit`. Because it is an observer, a change of `isBad`
 * shows or hides the description row at once. That row is called "description", the name by which
 * the state's rule refers to it, so the two must stay the same.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { FieldInput } from "@/ui_kit/forms/FieldInput";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Choices } from "./Choices";
import { CreditRecordFormPageState } from "./CreditRecordFormPageState";

export const CreditRecordFormPage = observer(function CreditRecordFormPage({
  args,
  page,
}: PageProps<"CreditRecordFormPage">) {
  const state = usePageState(() => new CreditRecordFormPageState(page, args));
  return (
    <InputPage heading="是否存在不良诚信记录" check={state.check}>
      <Choices texts={["否", "是"]} chosen={state.isBad ? 1 : 0} onChoose={(index) => state.choose(index === 1)} />
      {state.isBad && (
        <CheckedRow name="description">
          <FieldInput
            field={state.description}
            multiline
            placeholder="请简要说明可能存在的诚信问题（120字以内）"
            placeholderTextColor={AppColors.textSecondary}
            aria-label="诚信问题说明"
            style={styles.description}
          />
          <Line color={AppColors.shadow} height={0.5} />
        </CheckedRow>
      )}
      <GradientButton text="提交" enabled radius={22} onPress={() => state.submit()} style={styles.submit} />
    </InputPage>
  );
});

/**
 * Used for both `lineHeight` and `maxHeight`, so the input grows to five lines at the most: 5 * 22
 * = 110.
 */
const DESCRIPTION_LINE = 22;

const styles = StyleSheet.create({
  description: {
    maxHeight: 5 * DESCRIPTION_LINE,
    marginVertical: 15,
    fontSize: 16,
    lineHeight: DESCRIPTION_LINE,
    color: AppColors.textPrimary,
  },
  submit: { marginTop: 32 },
});
