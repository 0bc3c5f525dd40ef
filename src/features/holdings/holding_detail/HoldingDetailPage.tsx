import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { HoldingFundDetailVO } from "@/api/trade/holdings";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { HoldingDetailPageState } from "./HoldingDetailPageState";
import { HoldingSections } from "./HoldingSections";
import { HoldingActionBar } from "./trades/HoldingActionBar";

/** The user's holding of one fund, with buttons to trade it. */
export function HoldingDetailPage({ args, page }: PageProps<"HoldingDetailPage">) {
  const state = usePageState(() => new HoldingDetailPageState(page, args));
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
      <LoadedContent loader={state.holding} onRetry={() => state.refresh()}>
        {(detail) => <Holding state={state} detail={detail} />}
      </LoadedContent>
    </View>
  );
}

interface HoldingProps {
  state: HoldingDetailPageState;
  detail: HoldingFundDetailVO;
}

const Holding = observer(function Holding({ state, detail }: HoldingProps) {
  const { args, channel, isHeldAtAgency, isFormerCashFund } = state;
  if (!channel) return <EmptyText text="暂无收益数据" color={AppColors.pageBackground} />;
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
  service: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
