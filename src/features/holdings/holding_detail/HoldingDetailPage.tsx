import { observer } from "mobx-react-lite";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { HoldingDetailPageState } from "./HoldingDetailPageState";
import { HoldingSections } from "./HoldingSections";
import { HoldingActionBar } from "./trades/HoldingActionBar";

/** What the user holds of one fund, and what can be done with it. */
export const HoldingDetailPage = observer(function HoldingDetailPage({ args }: PageProps<"HoldingDetailPage">) {
  const state = usePageState(() => new HoldingDetailPageState(args));
  return (
    <View style={styles.page}>
      <AppBar
        title={args.name}
        backgroundColor={AppColors.pageBackground}
        actions={
          <Touchable label="在线客服" onPress={openOnlineService} style={styles.service}>
            <Picture name="static/images/ic_custom_service_white.png" size={20} color={AppColors.textTitle} />
          </Touchable>
        }
      />
      <Holding state={state} />
    </View>
  );
});

const Holding = observer(function Holding({ state }: { state: HoldingDetailPageState }) {
  const { args, detail, channel, hasFailed, isAnswered, isHeldAtAgency, isFormerCashFund } = state;
  if (hasFailed) return <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => state.load()} />;
  if (!isAnswered) {
    return <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" style={styles.loading} />;
  }
  if (!detail || !channel) return <EmptyText text="暂无收益数据" color={AppColors.pageBackground} />;
  return (
    <>
      <HoldingSections state={state} detail={detail} channel={channel} />
      <HoldingActionBar
        fund={args}
        detail={detail}
        isHeldAtAgency={isHeldAtAgency}
        isFormerCashFund={isFormerCashFund}
      />
    </>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  loading: { flex: 1 },
  service: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
