import { observer } from "mobx-react-lite";
import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { LongList } from "@/ui_kit/lists/LongList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { DropDownTabBar } from "./DropDownTabBar";
import { DropDownTabController } from "./DropDownTabController";
import { ExpandingPanel } from "./ExpandingPanel";
import { FundProfitDetailPageState, profitPeriods } from "./FundProfitDetailPageState";
import { PROFIT_ROW_HEIGHT, ProfitRow } from "./ProfitRow";

/** The user's profits with a held fund over a period, day by day. */
export const FundProfitDetailPage = observer(function FundProfitDetailPage({
  args,
}: PageProps<"FundProfitDetailPage">) {
  const state = usePageState(() => new FundProfitDetailPageState(args.code));
  const [controller] = useState(() => new DropDownTabController());
  const { periodLabel, total } = state;
  const choose = (period: (typeof profitPeriods)[number]) => {
    state.choose(period);
    controller.hide();
  };
  return (
    <View style={styles.page}>
      <AppBar title="收益明细" />
      <View style={styles.head}>
        <DropDownTabBar titles={[`${periodLabel}(元)`]} controller={controller} />
        <Label
          size={fittingSize(24, total, 13)}
          weight="700"
          color={riseFallColor(total)}
          numberOfLines={1}
          style={styles.total}
        >
          {total}
        </Label>
      </View>
      <View style={styles.body}>
        <View aria-hidden={controller.expanded} collapsable={false} style={styles.body}>
          <View style={styles.shadow} />
          <Records state={state} />
        </View>
        <ExpandingPanel controller={controller} panels={[<PeriodSelector key="period" onChoose={choose} />]} />
      </View>
    </View>
  );
});

const Records = observer(function Records({ state }: { state: FundProfitDetailPageState }) {
  const { records, hasFailed, isAnswered } = state;
  const days = records?.fundProfitChanges ?? [];
  if (hasFailed) return <LoadFailureView onRetry={() => state.load()} />;
  if (!isAnswered) {
    return <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" style={styles.body} />;
  }
  if (!records || days.length === 0) return <EmptyText text="暂无收益数据" color={AppColors.pageBackground} />;
  return (
    <LongList
      key={records.period}
      data={days}
      estimatedItemSize={PROFIT_ROW_HEIGHT}
      renderItem={({ item }) => <ProfitRow day={item} records={records} />}
      ListFooterComponent={<ScreenFoot />}
      showsVerticalScrollIndicator={false}
      style={styles.body}
    />
  );
});

function PeriodSelector({ onChoose }: { onChoose: (period: (typeof profitPeriods)[number]) => void }) {
  return (
    <View style={styles.periods}>
      {profitPeriods.map((period) => (
        <Touchable key={period.type} onPress={() => onChoose(period)} style={styles.period}>
          <Label>{period.label}</Label>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  head: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 15 },
  total: { flex: 1 },
  body: { flex: 1 },
  shadow: { height: 8, ...gradient("linear-gradient(to bottom, rgba(0, 0, 0, 0.04), transparent)") },
  periods: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    rowGap: 10,
    paddingHorizontal: 16,
    paddingTop: 10,
    paddingBottom: 15,
  },
  period: {
    width: "48.5%",
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: AppColors.pageBackground,
  },
});
