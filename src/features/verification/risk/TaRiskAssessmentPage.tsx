import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { PlainTextButton } from "@/ui_kit/forms/textButtons";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { CAREFUL, riskTypeNames } from "../gate/riskMatch";
import { openMismatchedHoldings, openMismatchedPlans } from "./riskPages";
import { matchingLevelsText, typeDescription, unmatchedLevelsText } from "./riskTypes";
import { TaRiskAssessmentPageState } from "./TaRiskAssessmentPageState";

export const TaRiskAssessmentPage = observer(function TaRiskAssessmentPage({
  args,
  page,
}: PageProps<"TaRiskAssessmentPage">) {
  const state = usePageState(() => new TaRiskAssessmentPageState(page, args));
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <AppBar
        title=""
        backIconColor={AppColors.textPrimary}
        onBack={() => state.goBack()}
        actions={
          <Touchable onPress={() => state.copyLastAnswers()} style={styles.copy}>
            <Label size={16}>一键复制</Label>
          </Touchable>
        }
      />
      <ScrollView contentContainerStyle={styles.content}>
        <RiskTypeCard riskType={state.riskType} isNew={state.isNew} />
        {state.endsPlans && <PlanCard />}
        <HoldingCard riskType={state.riskType} />
      </ScrollView>
      <View style={[styles.bar, { paddingBottom: bottom + 8 }]}>
        <PlainTextButton
          text={state.isNew ? "保存测评结果" : "确定"}
          color={AppColors.brandRed}
          onPress={() => (state.isNew ? state.confirmSave() : state.goBack())}
          style={styles.button}
        />
        <PlainTextButton
          text="重新测评"
          color={AppColors.white}
          onPress={() => state.redo()}
          style={[styles.button, styles.filled]}
        />
      </View>
    </View>
  );
});

function RiskTypeCard({ riskType, isNew }: { riskType: string; isNew: boolean }) {
  return (
    <SectionCard style={styles.type}>
      <Label size={12} color={AppColors.textHint}>
        {isNew ? "您本次测评的投资类型为" : "您的投资类型为"}
      </Label>
      <Label role="heading" size={30} weight="500" color={AppColors.brandRed} lineHeight={1.4}>
        {riskTypeNames[riskType] ?? "暂无"}
      </Label>
      <Label size={13} weight="500" color={AppColors.textBody} lineHeight={1.7}>
        {typeDescription(riskType)}
      </Label>
    </SectionCard>
  );
}

function PlanCard() {
  return (
    <SectionCard>
      <Label lineHeight={1.7}>
        {`您目前存在定投计划中的产品风险等级超过您的风险承受能力"${riskTypeNames[CAREFUL]}"的情况，根据适当性匹配规则,这些`}
        <Label color={AppColors.brandRed}>定投计划将被终止</Label>。
      </Label>
      <Label lineHeight={1.7}>如果您认为之前的测评结果和当前实际状况不符，可重新测评后继续定投。</Label>
      <PlainTextButton
        text="查看定投计划"
        color={AppColors.brandRed}
        onPress={openMismatchedPlans}
        style={[styles.button, styles.plans]}
      />
    </SectionCard>
  );
}

function HoldingCard({ riskType }: { riskType: string }) {
  return (
    <SectionCard>
      <Label lineHeight={1.7}>
        根据我司的投资者与产品/服务风险等级匹配规则，您的风险承受能力等级相匹配的产品为：
        <Label weight="700">
          {`${matchingLevelsText(riskType)}产品，${unmatchedLevelsText(riskType)}请注意检查您当前持有基金的风险匹配情况，谨慎决策`}
        </Label>
        <Label role="link" weight="500" color={AppColors.brandRed} onPress={openMismatchedHoldings}>
          【查看详情】
        </Label>
      </Label>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  copy: { height: 44, justifyContent: "center" },
  content: { paddingTop: 10 },
  type: { gap: 8 },
  bar: {
    flexDirection: "row",
    justifyContent: "center",
    gap: 10,
    paddingTop: 8,
    paddingHorizontal: 16,
    backgroundColor: AppColors.white,
  },
  button: { width: 166, flexShrink: 1, borderRadius: 22, borderWidth: 0.5, borderColor: AppColors.brandRed },
  filled: { backgroundColor: AppColors.brandRed },
  plans: { marginTop: 12, alignSelf: "center" },
});
