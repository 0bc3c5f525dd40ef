import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { Animated, type ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { sessionStore } from "@/core/store/SessionStore";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { TapShield } from "@/ui_kit/navigation/TapShield";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { MenuCard } from "@/ui_kit/views/MenuCard";
import { AssetCard } from "./AssetCard";
import { accountRows } from "./accountRows";
import { FundGroupTable } from "./FundGroupTable";
import { LoggedOutView } from "./LoggedOutView";
import { MyBanners } from "./MyBanners";
import { MyHoldings } from "./MyHoldings";
import { MyTabEntries } from "./MyTabEntries";
import { MyTabPageState } from "./MyTabPageState";
import { MyTabUserHeader } from "./MyTabUserHeader";
import { RiskAipNotice } from "./RiskAipNotice";
import { serviceRows } from "./serviceRows";

export const MyTabPage = observer(function MyTabPage(tab: TabProps) {
  const state = usePageState(() => new MyTabPageState());
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.tab, { paddingTop: top }]}>
      {sessionStore.isLoggedIn ? <LoggedInView state={state} {...tab} /> : <LoggedOutView />}
    </View>
  );
});

const LoggedInView = observer(function LoggedInView({ state, page, isInView }: TabProps & { state: MyTabPageState }) {
  const holdings = usePageState(() => new MyHoldings(page));
  useEffect(() => holdings.setInView(isInView), [holdings, isInView]);
  const scrolled = useRef(new Animated.Value(0)).current;
  const list = useRef<ScrollView>(null);
  const backToTop = () => list.current?.scrollTo({ y: 0, animated: false });
  const { showAmounts, toggleAmounts, banners, showQualifiedInvestorRow } = state;
  const { isAwaited, isDirectClient, isReady, isCareful, hasMismatchedPlan, refresh } = holdings;
  return (
    <>
      <MyTabUserHeader scrolled={scrolled} />
      <RefreshableScrollView
        ref={list}
        onRefresh={refresh}
        onScroll={({ nativeEvent }) => scrolled.setValue(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
      >
        <AssetCard holdings={holdings} showAmounts={showAmounts} onToggleAmounts={toggleAmounts} />
        <FundGroupTable holdings={holdings} showAmounts={showAmounts} />
        {isDirectClient && <MyTabEntries />}
        {hasMismatchedPlan && <RiskAipNotice isExpected={isAwaited} isCareful={isCareful} />}
        {banners.length > 0 && <MyBanners banners={banners} />}
        {isReady && <MenuCard rows={accountRows(sessionStore.user?.clientInfo, showQualifiedInvestorRow)} />}
        <MenuCard rows={serviceRows(backToTop)} />
        {/* Ignores taps for a moment after a section has appeared or gone, because they were meant for another row. */}
        <TapShield key={[isDirectClient, isReady, hasMismatchedPlan, banners.length].join()} />
      </RefreshableScrollView>
    </>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { paddingBottom: 20 },
});
