import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { isNotEmptyString } from "@/core/text";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { AnchorBar } from "./anchors/AnchorBar";
import { useAnchoredScroll } from "./anchors/useAnchoredScroll";
import { FundDetailPageState } from "./FundDetailPageState";
import { FundSections } from "./FundSections";
import { DetailBottomBar } from "./footer/DetailBottomBar";
import { FeeStatusLine } from "./footer/FeeStatusLine";
import { shareFund } from "./shareFund";

/** All about one fund, and the way to trade it. */
export const FundDetailPage = observer(function FundDetailPage({ args }: PageProps<"FundDetailPage">) {
  const state = usePageState(() => new FundDetailPageState(args));
  const page = useRef<View>(null);
  return (
    <View ref={page} collapsable={false} style={styles.page}>
      <AppBar
        title="基金详情"
        titleStyle={styles.title}
        titleColor={AppColors.white}
        backIconColor={AppColors.white}
        backgroundColor={AppColors.brandRed}
        actions={
          <>
            <Touchable label="搜索" onPress={() => pushPage("FundSearchPage")} style={styles.action}>
              <Picture name="static/images/ic_search_white.png" size={24} />
            </Touchable>
            <Touchable label="分享" onPress={() => shareFund(args, page.current)} style={styles.action}>
              <Picture name="static/images/ic_share.png" size={24} />
            </Touchable>
          </>
        }
      />
      {state.hasFailed ? (
        <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => state.reload()} />
      ) : (
        <Fund state={state} />
      )}
    </View>
  );
});

function Fund({ state }: { state: FundDetailPageState }) {
  const { anchors, scrollTo, scrollerProps } = useAnchoredScroll();
  return (
    <>
      <View style={styles.body}>
        <View style={styles.glow} />
        <RefreshableScrollView
          onRefresh={() => state.reload()}
          contentContainerStyle={styles.content}
          {...scrollerProps}
        >
          <FundSections state={state} anchors={anchors} />
        </RefreshableScrollView>
        <AnchorBar anchors={anchors} onSelect={scrollTo} />
      </View>
      <Footer state={state} />
    </>
  );
}

const Footer = observer(function Footer({ state: { fund, detail } }: { state: FundDetailPageState }) {
  const { bottom } = useSafeAreaInsets();
  const { originTradeRate, currentTradeRate, lockupDesc, quotationData } = detail ?? {};
  return (
    <View style={[styles.footer, { paddingBottom: bottom }]}>
      {isNotEmptyString(currentTradeRate) && (
        <FeeStatusLine
          originTradeRate={originTradeRate}
          currentTradeRate={currentTradeRate}
          lockupDesc={lockupDesc}
          fundStatus={quotationData?.fundNavWithTrade?.fundStatus}
        />
      )}
      <DetailBottomBar fund={fund} detail={detail} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  title: { fontSize: 15 },
  action: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  body: { flex: 1 },
  glow: {
    ...StyleSheet.absoluteFill,
    height: 150,
    ...gradient(`linear-gradient(to bottom, ${AppColors.brandRed}, ${AppColors.pageBackground} 50%)`),
  },
  content: { paddingTop: 10, paddingBottom: 6 },
  footer: { backgroundColor: AppColors.white },
});
