import { StyleSheet, View } from "react-native";
import type { AipDetailVO } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { LongList } from "@/ui_kit/lists/LongList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { AipPlanContentRow } from "../detail/AipPlanContentRow";
import { AipRecordRow, AipRecordsHead, RECORD_HEIGHT } from "../detail/AipRecordsList";
import { AipSummaryCard } from "../detail/AipSummaryCard";
import { isMatched } from "../planOwner";

/** A plan that has ended, with its latest debits. */
export function TerminatedAipPlanDetailPage({ args }: PageProps<"TerminatedAipPlanDetailPage">) {
  const load = () => TradeApi.getAipDetail(args.code, args.protocolNo, args.tradeType);
  const loader = useLoader({ load, onFailed: showFailure });
  return (
    <View style={styles.page}>
      <AppBar title="定投详情" />
      <LoadedContent loader={loader}>
        {(plan) => <EndedPlan plan={plan} matched={isMatched(plan, args.matched)} />}
      </LoadedContent>
    </View>
  );
}

function EndedPlan({ plan, matched }: { plan: AipDetailVO; matched: boolean }) {
  const records = plan.aipDetailRecordsVOList ?? [];
  return (
    <LongList
      data={records}
      renderItem={({ item }) => <AipRecordRow record={item} among={{ rows: records }} />}
      estimatedItemSize={RECORD_HEIGHT}
      ListHeaderComponent={
        <>
          <AipSummaryCard plan={plan} matched={matched} />
          <AipPlanContentRow aipContent={plan.aipContent} />
          {records.length > 0 && <AipRecordsHead />}
        </>
      }
      ListFooterComponent={<ScreenFoot />}
      contentContainerStyle={styles.content}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  list: { flex: 1 },
  content: { paddingBottom: 15 },
});
