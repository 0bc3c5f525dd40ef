import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { readGreyScreen } from "@/core/store/preferences";
import { useIsPainted } from "@/ui_kit/layout/afterPaint";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { LoadedView } from "@/ui_kit/navigation/LoadedView";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Banners } from "./Banners";
import { FloatIcon } from "./FloatIcon";
import { HoldingsCard } from "./HoldingsCard";
import { tabSections } from "./laterViews";
import { TrendsMainTabState } from "./TrendsMainTabState";
import { TrendsTopBar } from "./TrendsTopBar";

/** Scrolled further than this, the top bar is solid. */
const BAR_TURNS_SOLID = 200;

export const TrendsMainTab = observer(function TrendsMainTab({ page }: TabProps) {
  const state = usePageState(() => new TrendsMainTabState(page));
  const [isBarSolid, setIsBarSolid] = useState(false);
  const [isGrey] = useState(readGreyScreen);
  const isPainted = useIsPainted();
  const { configured, showsHoldings } = state;
  const { banners, floatIcon } = configured;
  return (
    <View style={styles.tab}>
      <RefreshableScrollView
        onRefresh={state.refresh}
        onScroll={({ nativeEvent }) => setIsBarSolid(nativeEvent.contentOffset.y > BAR_TURNS_SOLID)}
        scrollEventThrottle={16}
      >
        {showsHoldings ? <HoldingsCard state={state} page={page} /> : <Banners banners={banners} page={page} />}
        {isPainted && <LoadedView source={tabSections} given={{ state }} page={page} isPart />}
      </RefreshableScrollView>
      <TrendsTopBar isSolid={isBarSolid} isOverPicture={banners.length > 0 || !showsHoldings} />
      {floatIcon?.isShow && <FloatIcon icon={floatIcon} onClose={configured.closeFloatIcon} />}
      {isGrey && <View pointerEvents="none" style={styles.greyVeil} />}
    </View>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1, isolation: "isolate", backgroundColor: AppColors.pageBackground },
  /** Takes the colours out of all that lies beneath. */
  greyVeil: { ...StyleSheet.absoluteFill, backgroundColor: "#9E9E9E", mixBlendMode: "color" },
});
