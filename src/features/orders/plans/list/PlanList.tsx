import { observer } from "mobx-react-lite";
import { ActivityIndicator, StyleSheet } from "react-native";
import type { AipPlanVO } from "@/api/trade/plans";
import { LongList } from "@/ui_kit/lists/LongList";
import { Refreshable } from "@/ui_kit/lists/Refreshable";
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

/** About as high as a card. */
const CARD_HEIGHT = 210;

/** The cards of plans, or why there are none. */
export const PlanList = observer(function PlanList({ plans, onReload, onOpen }: PlanListProps) {
  const { status, value = [] } = plans;
  if (status === "failed") return <LoadFailureView message="数据加载失败，请稍后重试" onRetry={onReload} />;
  return (
    <Refreshable onRefresh={onReload}>
      {(control) => (
        <LongList
          data={value}
          renderItem={({ item }) => <AipPlanCard plan={item} onOpen={() => onOpen(item)} />}
          estimatedItemSize={CARD_HEIGHT}
          refreshControl={control}
          ListEmptyComponent={status === "loading" ? <Loading /> : <NoAipPlansView />}
          contentContainerStyle={styles.content}
          showsVerticalScrollIndicator={false}
          style={styles.list}
        />
      )}
    </Refreshable>
  );
});

function Loading() {
  return <ActivityIndicator color={AppColors.textSecondary} style={styles.loading} />;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 15 },
  loading: { marginTop: 80 },
});
