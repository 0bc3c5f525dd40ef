import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { AipPlanActionBar } from "./AipPlanActionBar";
import { AipPlanContentRow } from "./AipPlanContentRow";
import { AipPlanDetailPageState } from "./AipPlanDetailPageState";
import { AipRecordRow, AipRecordsHead, NoRecords, RECORD_HEIGHT } from "./AipRecordsList";
import { AipSummaryCard } from "./AipSummaryCard";
import { NextDebitCard } from "./NextDebitCard";

/** A plan with its status, its next debit and its past debits. */
export const AipPlanDetailPage = observer(function AipPlanDetailPage({ args, page }: PageProps<"AipPlanDetailPage">) {
  const state = usePageState(() => new AipPlanDetailPageState(page, args));
  const { plan, records, hasEnded, isPaused, matched } = state;
  return (
    <View style={styles.page}>
      <AppBar title="定投详情" />
      <PagedList
        // The header appears once the plan is loaded. The new key then creates a new list, which begins at the top.
        key={plan ? "plan" : "none"}
        loader={records}
        header={
          plan && (
            <>
              <AipSummaryCard plan={plan} matched={matched} />
              <AipPlanContentRow aipContent={plan.aipContent} />
              {!hasEnded && <NextDebitCard plan={plan} matched={matched} />}
              <AipRecordsHead />
            </>
          )
        }
        renderRow={(record) => <AipRecordRow record={record} among={records} />}
        rowHeight={RECORD_HEIGHT}
        emptyView={<NoRecords />}
      />
      {plan && !hasEnded && (
        <AipPlanActionBar
          isPaused={isPaused}
          onEnd={() => state.end()}
          onPause={() => state.pause()}
          onResume={() => state.resume()}
          onModify={() => state.modify()}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
