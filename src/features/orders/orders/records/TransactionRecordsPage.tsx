import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { TabBar } from "@/ui_kit/views/TabBar";
import { ORDER_HEIGHT, OrderRow } from "./OrderRow";
import { TransactionRecordsPageState } from "./TransactionRecordsPageState";

/** The user's orders, in one tab for those made with the fund house, and one for those made with agencies. */
export const TransactionRecordsPage = observer(function TransactionRecordsPage({
  args,
}: PageProps<"TransactionRecordsPage">) {
  const state = usePageState(() => new TransactionRecordsPageState(args.code));
  const { tab, records } = state;
  return (
    <View style={styles.page}>
      <AppBar title="交易流水" />
      <TabBar
        spread
        titles={["直销交易", "代销交易"]}
        selected={tab}
        onSelect={(next) => state.selectTab(next)}
        label={{ size: 16 }}
      />
      <PagedList
        key={tab}
        loader={records}
        renderRow={(order) => <OrderRow order={order} showsFund={args.code === ""} onPress={() => state.open(order)} />}
        rowHeight={ORDER_HEIGHT}
        emptyText="暂无数据"
      />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });
