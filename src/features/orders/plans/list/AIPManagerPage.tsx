import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { TabBar } from "@/ui_kit/views/TabBar";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openTotalFunds } from "@/web/funds/totalFunds";
import { WebPart } from "@/web/page/WebPart";
import { AIPManagerPageState, ManagerTab } from "./AIPManagerPageState";
import { PlanList } from "./PlanList";

/** The user's regular investments, in two tabs: savings goals (目标智投), which are a web page, and plans (定投). */
export const AIPManagerPage = observer(function AIPManagerPage({ args, page }: PageProps<"AIPManagerPage">) {
  const state = usePageState(() => new AIPManagerPageState(page, args));
  const { plans, tab, goalsAddress } = state;
  const showsGoals = tab === ManagerTab.goals;
  return (
    <View style={styles.page}>
      <AppBar title="我的定投" />
      <TabBar
        spread
        titles={["目标智投", "定投"]}
        selected={tab}
        onSelect={(next) => state.selectTab(next)}
        style={styles.tabs}
      />
      <View style={[styles.tab, !showsGoals && styles.hidden]}>
        <WebPart url={goalsAddress} page={page} isInView={showsGoals} />
      </View>
      {!showsGoals && (
        <>
          <PlanList plans={plans} onReload={() => state.load()} onOpen={(plan) => state.openPlan(plan)} />
          {plans.status === "loaded" && <WaysOn state={state} />}
        </>
      )}
    </View>
  );
});

/** The buttons below the plans. One opens the ended plans, the other the list of funds, where a new plan begins. */
const WaysOn = observer(function WaysOn({ state }: { state: AIPManagerPageState }) {
  const { bottom } = useSafeAreaInsets();
  const { code, endedCount, plans } = state;
  const hasPlans = plans.value?.length !== 0;
  return (
    <View style={[styles.waysOn, { paddingBottom: bottom + 15 }]}>
      <Touchable
        accessibilityRole="link"
        onPress={() => pushPage("TerminatedAipPlansPage", { code: hasPlans ? code : "" })}
        style={styles.ended}
      >
        <Label
          color={AppColors.textSecondary}
        >{`查看已终止的定投${endedCount === undefined ? "" : `(${endedCount})`}`}</Label>
        <Picture name="static/images/chevronrightgray.png" size={12} />
      </Touchable>
      <GradientButton
        enabled
        text="去定投"
        height={40}
        onPress={() => openTotalFunds({ investPlanableOnly: hasPlans })}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  tabs: { backgroundColor: AppColors.white },
  tab: { flex: 1 },
  hidden: { display: "none" },
  waysOn: { paddingHorizontal: 15 },
  ended: { height: 44, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 2 },
});
