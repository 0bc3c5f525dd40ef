import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { sessionStore } from "@/core/store/SessionStore";
import { accountOpeningRoutes } from "@/features/account_opening/routes";
import { fundDetailRoutes } from "@/features/fund_detail/routes";
import { myTab, trendsTab, wealthTab } from "@/features/holdings/tabs";
import { scaled } from "@/ui_kit/layout/screen";
import { LoadedView, loadAhead } from "@/ui_kit/navigation/LoadedView";
import { preparePage } from "@/ui_kit/navigation/navigation";
import type { PageProps, TabSource } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { CommunityTab } from "./CommunityTab";
import { HomePageState } from "./HomePageState";
import { type TabName, tabs } from "./tabs";

const tabSources: Record<TabName, TabSource> = {
  trends: trendsTab,
  wealth: wealthTab,
  community: { view: () => CommunityTab },
  my: myTab,
};

/** Views that users often open first. They are loaded soon after the app has started, so that they open at once. */
const comingViews = [myTab, wealthTab, fundDetailRoutes.FundDetailPage, accountOpeningRoutes.UserPasswordLogonPage];
/** In milliseconds. The time from the opening of the main page until `comingViews` are loaded. */
const START_HAS_SETTLED = 2_000;

/** The main page. A tab is created when it is selected, or earlier for 社区, and kept until another user logs in. */
export const HomePage = observer(function HomePage({ args, page }: PageProps<"HomePage">) {
  const state = usePageState(() => new HomePageState(page, args));
  useEffect(() => {
    const timer = setTimeout(async () => {
      await loadAhead(comingViews);
      if (!sessionStore.isLoggedIn) preparePage("UserPasswordLogonPage");
    }, START_HAS_SETTLED);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.page}>
      <View style={styles.tabs}>
        {state.openedTabs.map((tab) => {
          const isInView = tab === state.selectedTab;
          return (
            <View
              key={`${tab} ${sessionStore.othersUntil}`}
              style={[StyleSheet.absoluteFill, !isInView && styles.hidden]}
            >
              <LoadedView source={tabSources[tab]} given={{ page, isInView }} page={page} isPart />
            </View>
          );
        })}
      </View>
      <TabBar state={state} />
    </View>
  );
});

const TabBar = observer(function TabBar({ state }: { state: HomePageState }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {state.shownTabs.map((tab) => (
        <TabItem
          key={tab}
          tab={tab}
          isSelected={tab === state.selectedTab}
          hasNews={tab === "community" && state.interestFlag}
          onPress={() => state.selectTab(tab)}
        />
      ))}
    </View>
  );
});

interface TabItemProps {
  tab: TabName;
  isSelected: boolean;
  hasNews: boolean;
  onPress: () => void;
}

function TabItem({ tab, isSelected, hasNews, onPress }: TabItemProps) {
  const { label, icon, selectedIcon } = tabs[tab];
  return (
    <Touchable accessibilityRole="tab" aria-selected={isSelected} onPress={onPress} style={styles.item}>
      <View>
        <Picture name={isSelected ? selectedIcon : icon} size={20} />
        {hasNews && <View style={styles.news} />}
      </View>
      <Label size={scaled(10)} color={isSelected ? "#E8453C" : "#888888"}>
        {label}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  tabs: { flex: 1 },
  hidden: { display: "none" },
  bar: { flexDirection: "row", borderTopWidth: 0.5, borderTopColor: "#DDDDDD", backgroundColor: AppColors.white },
  item: { flex: 1, height: 55, alignItems: "center", justifyContent: "center", gap: 4 },
  news: {
    position: "absolute",
    top: -3,
    right: -7,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: AppColors.brandRed,
  },
});
