import { observer } from "mobx-react-lite";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Pager } from "@/ui_kit/views/Pager";
import { TabBar } from "@/ui_kit/views/TabBar";
import { TargetFundList } from "./TargetFundList";
import { TargetFundPickerPageState, targetGroups } from "./TargetFundPickerPageState";

type Props = PageProps<"TargetFundPickerPage">;

export const TargetFundPickerPage = observer(function TargetFundPickerPage({ args, page }: Props) {
  const state = usePageState(() => new TargetFundPickerPageState(page, args));
  const { funds, tab } = state;
  return (
    <View style={styles.page}>
      <AppBar title="基金选择" />
      {funds.status === "failed" ? (
        <LoadFailureView message="获取可转换列表失败，请稍后重试" onRetry={() => funds.load()} />
      ) : (
        <>
          <TabBar
            titles={targetGroups.map(([title]) => title)}
            selected={tab}
            onSelect={(index) => state.selectTab(index)}
            spread
            label={{ size: 14 }}
            selectedColor={AppColors.brandRed}
            style={styles.tabs}
          />
          {funds.status === "loading" ? (
            <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" style={styles.fill} />
          ) : (
            <Pager
              count={targetGroups.length}
              index={tab}
              onIndexChange={(index) => state.selectTab(index)}
              renderPage={(index) => (
                <TargetFundList funds={state.fundsOf(index)} onChoose={(fund) => state.choose(fund)} />
              )}
              style={styles.fill}
            />
          )}
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  tabs: { backgroundColor: AppColors.white },
  fill: { flex: 1 },
});
