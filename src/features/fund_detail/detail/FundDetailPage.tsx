import { observer } from "mobx-react-lite";
import { useDeferredValue, useRef } from "react";
import { StyleSheet, View } from "react-native";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { sized } from "@/ui_kit/layout/sized";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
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
import { DetailFooter } from "./footer/DetailFooter";
import { FundHeaderCard } from "./header/FundHeaderCard";
import { UserHoldingCard } from "./header/UserHoldingCard";
import { shareFund } from "./shareFund";

/** The page of a fund, with buttons to trade it. */
export const FundDetailPage = observer(function FundDetailPage({ args, page }: PageProps<"FundDetailPage">) {
  useLightStatusBar(page);
  const state = usePageState(() => new FundDetailPageState(args));
  const frame = useRef<View>(null);
  /** Whether the fund's record is loaded. The page can't be shared before, because friends get a picture of it. */
  const hasFigures = state.detail !== undefined;
  return (
    <View ref={frame} collapsable={false} style={styles.page}>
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
            <Touchable
              label="分享"
              disabled={!hasFigures}
              onPress={() => shareFund(args, frame.current)}
              style={[styles.action, !hasFigures && styles.withheld]}
            >
              <Picture name="static/images/ic_share.png" size={24} />
            </Touchable>
          </>
        }
      />
      {state.hasFailed ? <LoadFailureView onRetry={() => state.reload()} /> : <Fund state={state} />}
    </View>
  );
});

const Fund = observer(function Fund({ state }: { state: FundDetailPageState }) {
  const { fund, detail } = state;
  // `undefined` for the first frame, so that the header is rendered before the heavier sections below.
  const detailBelow = useDeferredValue<FundDetailVO | null | undefined>(detail, null) ?? undefined;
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
          <View onLayout={sized(({ height }) => anchors.placeHeader(height))}>
            <FundHeaderCard {...fund} detail={detail} />
          </View>
          <UserHoldingCard {...fund} holding={detail?.holdingData} />
          <FundSections state={state} detail={detailBelow} anchors={anchors} />
        </RefreshableScrollView>
        {detailBelow && <AnchorBar anchors={anchors} onSelect={scrollTo} />}
      </View>
      <DetailFooter fund={fund} detail={detailBelow} />
    </>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  title: { fontSize: 15 },
  action: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  withheld: { opacity: 0.4 },
  body: { flex: 1 },
  glow: {
    ...StyleSheet.absoluteFill,
    height: 150,
    ...gradient(`linear-gradient(to bottom, ${AppColors.brandRed}, ${AppColors.pageBackground} 50%)`),
  },
  content: { paddingTop: 10, paddingBottom: 6 },
});
