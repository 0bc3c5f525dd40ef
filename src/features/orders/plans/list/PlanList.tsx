import { StyleSheet } from "react-native";
import type { AipPlanVO } from "@/api/trade/plans";
import { LongList } from "@/ui_kit/lists/LongList";
import { Refreshable } from "@/ui_kit/lists/Refreshable";
import type { Loader } from "@/ui_kit/state/Loader";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { AipPlanCard } from "./AipPlanCard";
import { NoAipPlansView } from "./NoAipPlansView";

interface PlanListProps {
  plans: Loader<AipPlanVO[]>;
  onReload: () => Promise<unknown>;
  onOpen: (plan: AipPlanVO) => void;
}

const CARD_HEIGHT = 210;

/** The list of plans, or a text if there are none or they can't be loaded. */
export function PlanList({ plans, onReload, onOpen }: PlanListProps) {
  return (
    <LoadedContent loader={plans} onRetry={onReload}>
      {(shown) => (
        <Refreshable onRefresh={onReload}>
          {(control) => (
            <LongList
              data={shown}
              renderItem={({ item }) => <AipPlanCard plan={item} onOpen={() => onOpen(item)} />}
              estimatedItemSize={CARD_HEIGHT}
              refreshControl={control}
              ListEmptyComponent={<NoAipPlansView />}
              contentContainerStyle={styles.content}
              showsVerticalScrollIndicator={false}
              style={styles.list}
            />
          )}
        </Refreshable>
      )}
    </LoadedContent>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 15 },
});
