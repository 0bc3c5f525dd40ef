import { observer } from "mobx-react-lite";
import { ActivityIndicator, StyleSheet } from "react-native";
import type { AipPlanVO } from "@/api/trade/plans";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import type { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { AipPlanCard } from "./AipPlanCard";
import { NoAipPlansView } from "./NoAipPlansView";

interface PlanListProps {
  plans: Loader<AipPlanVO[]>;
  onReload: () => Promise<unknown>;
  onOpen: (plan: AipPlanVO) => void;
}

/** The cards of plans, or why there are none. */
export const PlanList = observer(function PlanList({ plans, onReload, onOpen }: PlanListProps) {
  const { status, value = [] } = plans;
  if (status === "failed") return <LoadFailureView message="数据加载失败，请稍后重试" onRetry={onReload} />;
  return (
    <RefreshableScrollView onRefresh={onReload} contentContainerStyle={styles.content}>
      {status === "loading" && <ActivityIndicator color={AppColors.textSecondary} style={styles.loading} />}
      {status === "loaded" && value.length === 0 && <NoAipPlansView />}
      {value.map((plan) => (
        <AipPlanCard key={plan.protocolNo} plan={plan} onOpen={() => onOpen(plan)} />
      ))}
    </RefreshableScrollView>
  );
});

const styles = StyleSheet.create({ content: { paddingBottom: 15 }, loading: { marginTop: 80 } });
