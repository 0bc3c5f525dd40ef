/*
 * Draws the watch list as a table, or a substitute if there are no funds. The page state supplies
 * the rows, their order and the columns. A tap on a row opens the fund, and a long press opens a
 * menu whose actions work on the same state. Funds that are already listed stay visible during a
 * reload or after a failed one, because the store's status matters just for an empty list.
 */
import { observer } from "mobx-react-lite";
import { type RefObject, useCallback, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { DataTable } from "@/ui_kit/lists/DataTable";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openTotalFunds } from "@/web/funds/totalFunds";
import { type WatchedFund, WatchListPageState } from "./WatchListPageState";
import { showWatchRowMenu } from "./WatchRowMenu";
import { watchColumns } from "./watchColumns";

/** The funds that the user follows, in the user's own order or sorted by a column. */
export const WatchListPage = observer(function WatchListPage(_: PageProps<"WatchListPage">) {
  const state = usePageState(() => new WatchListPageState());
  // Reading `showsEstimates` during rendering makes the observer follow it. When it changes, the
  // page is drawn again and the columns are rebuilt.
  const { shownFunds, showsEstimates, sort } = state;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `showsEstimates` decides which columns there are
  const columns = useMemo(() => watchColumns(state), [state, showsEstimates]);
  // Keeps the same function between renderings as long as the state object is the same.
  const openMenu = useCallback(
    (fund: WatchedFund, row: RefObject<View | null>) => showWatchRowMenu(row, fund, state),
    [state],
  );
  return (
    <View style={styles.page}>
      <AppBar title="我的自选" />
      <View style={styles.strip} />
      {shownFunds.length > 0 ? (
        <DataTable
          rows={shownFunds}
          columns={columns}
          rowHeight={66}
          headerHeight={41}
          order={sort}
          onPressRow={openFund}
          onLongPressRow={openMenu}
          onRefresh={() => state.refresh()}
        />
      ) : (
        <NoFunds onRefresh={() => state.refresh()} />
      )}
    </View>
  );
});

/**
 * Reads the store's status itself, so a change from loading to failed redraws this part without
 * the page having to pass it on.
 */
const NoFunds = observer(function NoFunds({ onRefresh }: { onRefresh: () => Promise<void> }) {
  // There is no default case: a further status would need its own case here, or the component
  // would return `undefined`.
  switch (watchListStore.status) {
    case "loading":
      return <EmptyText text="数据更新中" />;
    case "failed":
      // Trying again runs the same refresh as pulling the table down.
      return <LoadFailureView onRetry={onRefresh} />;
    case "loaded":
      // The empty list is still scrollable content, so the user can pull to refresh here too.
      return (
        <RefreshableScrollView onRefresh={onRefresh} contentContainerStyle={styles.empty}>
          <Picture name="static/images/ic_watch_list_empty.png" size={100} />
          <Touchable onPress={() => openTotalFunds()} hitSlop={4} style={styles.add}>
            <Label size={13} color={AppColors.brandRed}>
              添加自选
            </Label>
          </Touchable>
        </RefreshableScrollView>
      );
  }
});

/**
 * The fields of a `WatchedFund` are optional, so a fund without a code or name is opened with
 * empty strings.
 */
function openFund({ code = "", name = "" }: WatchedFund): void {
  Analytics.onEvent("MyWatchFundClick", { code });
  pushPage("FundDetailPage", { code, name });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  strip: { height: 15 },
  empty: { alignItems: "center", gap: 20, paddingTop: 120 },
  add: {
    width: 171,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderRadius: 18,
    borderColor: AppColors.brandRed,
  },
});
