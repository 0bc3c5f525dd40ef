/*
 * Draws the entry of a new trade password, while `TAPasswordSetPageState` holds the input and
 * decides what happens. One code input serves both rounds: after the sixth digit `state.entry`
 * becomes the field for the repetition, and the observer renders again with that field and its
 * label. The button stays disabled until both entries are full and equal, which is also what
 * `submit` checks before it sends anything.
 */
import { observer } from "mobx-react-lite";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { CodeInputField } from "@/ui_kit/forms/CodeInputField";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { OpeningStepHeader } from "@/ui_kit/views/OpeningStepHeader";
import { PASSWORD_LENGTH, TAPasswordSetPageState } from "./TAPasswordSetPageState";

export const TAPasswordSetPage = observer(function TAPasswordSetPage({ args, page }: PageProps<"TAPasswordSetPage">) {
  const state = usePageState(() => new TAPasswordSetPageState(page, args));
  // Only the opening of an account is a step in a longer process, so it gets the step header and
  // "下一步". The other purposes show the caller's title and "提交".
  const opensAccount = args.params.jumpType === "1";
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" onBack={() => state.goBack()} />
      <InputScrollView>
        {opensAccount ? (
          <OpeningStepHeader step={3} />
        ) : (
          <Label role="heading" size={24} weight="500" color={AppColors.textTitle} style={styles.heading}>
            {args.title}
          </Label>
        )}
        <Label size={12} color={AppColors.textSecondary} lineHeight={1.5} aria-live="polite" style={styles.prompt}>
          {state.prompt}
        </Label>
        <View style={styles.entry}>
          <CodeInputField
            field={state.entry}
            length={PASSWORD_LENGTH}
            cellWidth={40}
            autoFocus
            label={state.isRepeating ? "再次输入交易密码" : "交易密码"}
          />
        </View>
        <Label size={12} color={AppColors.textSecondary} lineHeight={1.8} style={styles.hints}>
          {"·请输入6位数字\n·建议不要包含重复数字、生日相关信息"}
        </Label>
        <GradientButton
          text={opensAccount ? "下一步" : "提交"}
          radius={22}
          enabled={state.isComplete}
          onPress={() => state.submit()}
          style={styles.submit}
        />
        <ScreenFoot />
      </InputScrollView>
    </KeyboardAvoidingView>
  );
});

/**
 * The prompt is empty until the first entry is full. Its `minHeight` of 18 is one line of its text
 * (12 × 1.5), so the input below doesn't jump when the prompt appears.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  heading: { marginTop: 25, marginHorizontal: 16 },
  prompt: { minHeight: 18, marginTop: 10, marginHorizontal: 28 },
  entry: { marginTop: 28, marginHorizontal: 16 },
  hints: { marginTop: 16, marginHorizontal: 16 },
  submit: { marginTop: 60, marginHorizontal: 16, marginBottom: 44 },
});
