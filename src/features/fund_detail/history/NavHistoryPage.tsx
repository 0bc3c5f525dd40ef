/*
 * Connects the paged days of one fund to a header that stays in place and a list below it. The
 * state object loads the days, and the list works on its loader. Header and rows must get the same
 * isMoneyFund, or their columns would not match. The list is told ROW_HEIGHT, which is also the
 * height the rows take by default.
 */
import { StyleSheet, View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { NavHistoryPageState } from "./NavHistoryPageState";
import { NavHistoryHeader, NavHistoryRow, ROW_HEIGHT } from "./tables";

/** A fund's net values or yields of each day. The latest day comes first. */
export function NavHistoryPage({ args: { code, isMoneyFund } }: PageProps<"NavHistoryPage">) {
  const state = usePageState(() => new NavHistoryPageState(code));
  return (
    <View style={styles.page}>
      <AppBar title={isMoneyFund ? "七日年化" : "历史净值"} />
      <NavHistoryHeader isMoneyFund={isMoneyFund} />
      <PagedList
        loader={state.days}
        renderRow={(row) => <NavHistoryRow row={row} isMoneyFund={isMoneyFund} />}
        rowHeight={ROW_HEIGHT}
        refreshable={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });
