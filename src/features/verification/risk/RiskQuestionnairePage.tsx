import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { RiskOptionVO } from "@/api/user/riskAssessment";
import { isNotEmptyString } from "@/core/text";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { useReadInside } from "@/ui_kit/views/readerPlace";
import { Touchable } from "@/ui_kit/views/Touchable";
import { RiskQuestionnairePageState } from "./RiskQuestionnairePageState";

const NO_QUESTIONS = "暂时无法获取测评题目，请稍后重试";

export const RiskQuestionnairePage = observer(function RiskQuestionnairePage({
  args,
  page,
}: PageProps<"RiskQuestionnairePage">) {
  const state = usePageState(() => new RiskQuestionnairePageState(page, args));
  const { bottom } = useSafeAreaInsets();
  const { paper } = state;
  return (
    <View style={styles.page}>
      <AppBar
        title="风险测评"
        titleStyle={styles.title}
        backText="返回"
        backIconColor={AppColors.brandRed}
        onBack={() => state.leaveByReturn()}
        actions={
          <Touchable onPress={() => state.leave()} style={styles.leave}>
            <Label size={15} color={AppColors.textBody}>
              离开测评
            </Label>
          </Touchable>
        }
      />
      <LoadedContent
        loader={paper}
        failure={NO_QUESTIONS}
        empty={<LoadFailureView message={NO_QUESTIONS} onRetry={() => paper.load()} />}
      >
        {() => (
          <EdgedScrollView key={state.number} contentContainerStyle={[styles.content, { paddingBottom: bottom + 32 }]}>
            <Question state={state} />
            {state.hasChosen && <Navigation state={state} />}
          </EdgedScrollView>
        )}
      </LoadedContent>
    </View>
  );
});

const Question = observer(function Question({ state }: { state: RiskQuestionnairePageState }) {
  const { number, questions, question } = state;
  // The pressed option has disappeared, so the focus of the screen reader moves to the new question.
  const view = useReadInside(state.hasChosen);
  return (
    <View ref={view}>
      <Label size={12} color={AppColors.textHint}>
        <Label size={16} color={AppColors.brandRed}>
          {number}
        </Label>
        {`/${questions.length}`}
      </Label>
      <Label role="heading" size={24} weight="500" color={AppColors.textTitle} lineHeight={1.4} style={styles.question}>
        {question?.qtitle}
      </Label>
      <View role={state.takesSeveral ? "group" : "radiogroup"} style={styles.options}>
        {question?.qitem?.map((option) => (
          <Option
            key={option.itemTitle}
            option={option}
            role={state.takesSeveral ? "checkbox" : "radio"}
            isChosen={state.isChosen(option)}
            onPress={() => state.select(option)}
          />
        ))}
      </View>
    </View>
  );
});

interface OptionProps {
  option: RiskOptionVO;
  role: "radio" | "checkbox";
  isChosen: boolean;
  onPress: () => void;
}

function Option({ option: { itemTitle, itemValue }, role, isChosen, onPress }: OptionProps) {
  return (
    <Touchable
      accessibilityRole={role}
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.option, isChosen && styles.chosen]}
    >
      <Label size={15} lineHeight={1.4}>
        {[itemTitle, itemValue].filter(isNotEmptyString).join(": ") || "--"}
      </Label>
    </Touchable>
  );
}

const Navigation = observer(function Navigation({ state }: { state: RiskQuestionnairePageState }) {
  return (
    <View style={[styles.navigation, state.isLast && styles.end]}>
      {state.number > 1 && <Step text="上一题" onPress={() => state.goBack()} />}
      {state.takesSeveral && !state.isLast && <Step text="下一题" onPress={() => state.goOn()} />}
      {state.isLast && (
        <GradientButton text="提交" radius={22} enabled onPress={() => state.submit()} style={styles.submit} />
      )}
    </View>
  );
});

function Step({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.step}>
      <Label size={16} color={AppColors.brandRed}>
        {text}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  title: { fontSize: 18 },
  leave: { height: 44, justifyContent: "center" },
  content: { paddingHorizontal: 16, paddingTop: 20 },
  question: { marginTop: 8 },
  options: { marginTop: 25, gap: 12 },
  option: {
    minHeight: 48,
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 6,
    backgroundColor: AppColors.pageBackground,
  },
  chosen: { backgroundColor: "rgba(239, 60, 52, 0.1)" },
  navigation: { marginTop: 32, alignItems: "center", gap: 8 },
  end: { marginTop: 45 },
  step: { minWidth: 88, height: 44, alignItems: "center", justifyContent: "center" },
  submit: { alignSelf: "stretch" },
});
