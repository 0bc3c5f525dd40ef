import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { readGreyScreen } from "@/core/store/preferences";
import { useIsPainted } from "@/ui_kit/layout/useIsPainted";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AboutCard } from "./AboutCard";
import { AdSlotCard } from "./AdSlotCard";
import { BannerCarousel } from "./BannerCarousel";
import { BenefitsSection } from "./BenefitsSection";
import { FloatIcon } from "./FloatIcon";
import { HoldingsCard } from "./HoldingsCard";
import { NewsSection } from "./NewsSection";
import { QuickEntryGrid } from "./QuickEntryGrid";
import { TrendsMainTabState } from "./TrendsMainTabState";
import { TrendsTopBar } from "./TrendsTopBar";

/** Scrolled further than this, the top bar is solid. */
const BAR_TURNS_SOLID = 200;

export const TrendsMainTab = observer(function TrendsMainTab({ page }: TabProps) {
  const state = usePageState(() => new TrendsMainTabState(page));
  const [isBarSolid, setIsBarSolid] = useState(false);
  const [isGrey] = useState(readGreyScreen);
  // The first frame has only what is seen first.
  const isPainted = useIsPainted();
  const { configured, quickEntries } = state;
  const { banners, adSlots, floatIcon } = configured;
  return (
    <View style={styles.tab}>
      <RefreshableScrollView
        onRefresh={state.refresh}
        onScroll={({ nativeEvent }) => setIsBarSolid(nativeEvent.contentOffset.y > BAR_TURNS_SOLID)}
        scrollEventThrottle={16}
      >
        {state.showsHoldings ? <HoldingsCard state={state} /> : <BannerCarousel banners={banners} />}
        {isPainted && (
          <>
            <QuickEntryGrid entries={quickEntries.list} perRow={quickEntries.perRow} />
            {adSlots.length > 0 && <AdSlotCard items={adSlots} />}
            <NewsSection articles={state.news} isWaiting={state.isWaiting} />
            <BenefitsSection />
            <AboutCard />
          </>
        )}
      </RefreshableScrollView>
      <TrendsTopBar isSolid={isBarSolid} isOverPicture={banners.length > 0 || !state.showsHoldings} />
      {isPainted && floatIcon?.isShow && <FloatIcon icon={floatIcon} onClose={() => configured.closeFloatIcon()} />}
      {isGrey && <View pointerEvents="none" style={styles.greyVeil} />}
    </View>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1, isolation: "isolate", backgroundColor: AppColors.pageBackground },
  /** Takes the colours out of all that lies beneath. */
  greyVeil: { ...StyleSheet.absoluteFill, backgroundColor: "#9E9E9E", mixBlendMode: "color" },
});
