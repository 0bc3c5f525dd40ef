/*
 * Puts the first tab together: a scrollable page with the holdings card or the banners at its
 * head, the other sections below, and the top bar, the floating icon and an optional grey veil
 * above them. The content comes from one `TrendsMainTabState`, which is also told when the tab
 * comes into view. Scrolling decides whether the top bar is solid, and this in turn affects the
 * colour of the status bar. Sections and floating icon are mounted only after the first paint, so
 * that the head appears sooner.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { Platform, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { readGreyScreen } from "@/core/store/preferences";
import { useIsPainted } from "@/ui_kit/layout/afterPaint";
import { scaled, useScreen } from "@/ui_kit/layout/screen";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { LoadedView } from "@/ui_kit/navigation/LoadedView";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BANNER_GROUND, Banners, bannerHeight } from "./Banners";
import { HOLDINGS_FOOT, HoldingsCard } from "./HoldingsCard";
import { floatIconView, tabSections } from "./laterViews";
import { SectionsToCome } from "./SectionsToCome";
import { TrendsMainTabState } from "./TrendsMainTabState";
import { TOP_BAR_HEIGHT, TrendsTopBar } from "./TrendsTopBar";

/** Whether the tab can be drawn in grey. Android before 10 lacks blend modes, so `greyVeil` would hide the tab. */
const canTakeColours = Platform.OS !== "android" || Platform.Version >= 29;

export const TrendsMainTab = observer(function TrendsMainTab({ page, isInView }: TabProps) {
  const state = usePageState(() => new TrendsMainTabState(page));
  // The effect also runs after the first render, so the state learns at once if the tab opens out
  // of view. Each later return to the tab lets the state retry a failed request.
  useEffect(() => state.setInView(isInView), [state, isInView]);
  const [isBarSolid, setIsBarSolid] = useState(false);
  // Read once when the tab is mounted, so a later change of the preference doesn't affect a
  // mounted tab.
  const [isGrey] = useState(() => canTakeColours && readGreyScreen());
  const isPainted = useIsPainted();
  const { configured, showsHoldings } = state;
  const { banners, floatIcon } = configured;
  const { top } = useSafeAreaInsets();
  const screen = useScreen();
  // Without the holdings card the banners stand at the head, even if their list is empty. Only a
  // holdings card without banners leaves no picture behind the top bar.
  const isOverPicture = banners.length > 0 || !showsHoldings;
  const barHeight = top + TOP_BAR_HEIGHT;
  // The white foot of the holdings card isn't part of the picture, so the bar turns solid that
  // much earlier. With a picture 300 high, a foot of 20 and a bar of 68, `pictureEnd` is 212.
  // Without a picture it is 0, and any scrolling down makes the bar solid.
  const whiteEdge = showsHoldings ? scaled(HOLDINGS_FOOT) : 0;
  /** The scroll offset from which there is no picture behind the top bar any more. */
  const pictureEnd = isOverPicture ? bannerHeight(screen, showsHoldings) - whiteEdge - barHeight : 0;
  // Light status bar icons are readable only on the picture, so they end as soon as the bar turns
  // white or another tab is selected.
  useLightStatusBar(page, isInView && isOverPicture && !isBarSolid);
  return (
    <View style={styles.tab}>
      {isOverPicture && <View style={styles.behindTop} />}
      <RefreshableScrollView
        onRefresh={state.refresh}
        barOver={barHeight}
        onScroll={({ nativeEvent }) => setIsBarSolid(nativeEvent.contentOffset.y > pictureEnd)}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
      >
        {showsHoldings ? <HoldingsCard state={state} page={page} /> : <Banners banners={banners} page={page} />}
        {isPainted ? (
          <LoadedView source={tabSections} given={{ state }} page={page} isPart meanwhile={<SectionsToCome />} />
        ) : (
          <SectionsToCome />
        )}
      </RefreshableScrollView>
      <TrendsTopBar isSolid={isBarSolid} isOverPicture={isOverPicture} />
      {isPainted && floatIcon?.isShow && (
        <LoadedView
          source={floatIconView}
          given={{ icon: floatIcon, onClose: configured.closeFloatIcon }}
          page={page}
          isPart
        />
      )}
      {isGrey && <View pointerEvents="none" style={styles.greyVeil} />}
    </View>
  );
});

/**
 * `isolation` confines the veil's blending to this tab. The veil must stay the last child, because
 * it recolours only what is drawn beneath it, and it lets touches through.
 */
const styles = StyleSheet.create({
  tab: { flex: 1, isolation: "isolate", backgroundColor: AppColors.pageBackground },
  content: { backgroundColor: AppColors.pageBackground },
  /** The colour that appears above the content when the user pulls it down. */
  behindTop: { position: "absolute", top: 0, left: 0, right: 0, height: "50%", backgroundColor: BANNER_GROUND },
  /** A view over the whole tab that turns its colours into grey. */
  greyVeil: { ...StyleSheet.absoluteFill, backgroundColor: "#9E9E9E", mixBlendMode: "color" },
});
