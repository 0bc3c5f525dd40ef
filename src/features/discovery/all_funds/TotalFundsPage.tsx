import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { StyleSheet, View } from "react-native";
import type { FundListItemVO } from "@/api/market/funds";
import { DataTable } from "@/ui_kit/lists/DataTable";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { TabBar } from "@/ui_kit/views/TabBar";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { FundList } from "./FundList";
import { fundColumns } from "./fundColumns";
import { SecondaryTypeChips } from "./SecondaryTypeChips";
import { TotalFundsPageState } from "./TotalFundsPageState";

/** Lists all funds, with a tab for each type. */
export const TotalFundsPage = observer(function TotalFundsPage({ args }: PageProps<"TotalFundsPage">) {
  const state = usePageState(() => new TotalFundsPageState(args.investPlanableOnly));
  const { value: list, status } = state.funds;
  return (
    <View style={styles.page}>
      <AppBar title="全部基金" backgroundColor={AppColors.pageBackground} actions={<Actions state={state} />} />
      {status === "failed" ? (
        <LoadFailureView onRetry={() => state.load()} />
      ) : list ? (
        <View style={[styles.fill, state.isOutdated && styles.outdated]}>
          <TypeTabs list={list} />
          <SecondaryTypeChips list={list} />
          <View style={styles.table}>
            <FundTable list={list} showsEstimates={state.showsEstimates} />
          </View>
        </View>
      ) : (
        <EmptyText text="数据更新中" color={AppColors.pageBackground} />
      )}
    </View>
  );
});

const Actions = observer(function Actions({ state }: { state: TotalFundsPageState }) {
  const filterColor = state.isFiltered ? AppColors.brandRed : AppColors.textTitle;
  return (
    <>
      <Touchable label="筛选" onPress={() => state.openFilter()} style={styles.action}>
        <Picture name="static/images/ic_filter.png" size={24} color={filterColor} />
      </Touchable>
      <Touchable label="搜索" onPress={() => pushPage("FundSearchPage")} style={styles.action}>
        <Picture name="static/images/ic_search_white.png" size={24} color={AppColors.textTitle} />
      </Touchable>
    </>
  );
});

const TypeTabs = observer(function TypeTabs({ list }: { list: FundList }) {
  return (
    <TabBar
      titles={list.tabs.map(({ title }) => title)}
      selected={list.tabIndex}
      onSelect={(index) => list.selectTab(index)}
      spread
      gap={8}
      label={{ size: 14 }}
      color="#909090"
      selectedColor={AppColors.brandRed}
      underline={3}
    />
  );
});

interface FundTableProps {
  list: FundList;
  showsEstimates: boolean;
}

const FundTable = observer(function FundTable({ list, showsEstimates }: FundTableProps) {
  const { shownFunds } = list;
  const { isMoney = false, hasEstimates = false } = list.tab;
  const columns = useMemo(
    () => fundColumns(list, isMoney, hasEstimates && showsEstimates),
    [list, isMoney, hasEstimates, showsEstimates],
  );
  if (shownFunds.length === 0) return <EmptyText />;
  return (
    <DataTable
      rows={shownFunds}
      columns={columns}
      rowHeight={66}
      headerHeight={41}
      order={list.choice}
      onPressRow={openFund}
    />
  );
});

function openFund({ code = "", name = "" }: FundListItemVO): void {
  pushPage("FundDetailPage", { code, name });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  fill: { flex: 1 },
  /** The look of the old list while funds with a new filter are loading. */
  outdated: { opacity: 0.4, pointerEvents: "none" },
  action: { width: 36, height: 44, alignItems: "center", justifyContent: "center" },
  table: {
    flex: 1,
    marginTop: 5,
    marginHorizontal: 16,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    overflow: "hidden",
    backgroundColor: AppColors.white,
  },
});
