import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { MarketApi } from "@/api/market/MarketApi";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { APP_BAR_HEIGHT, BackButton } from "@/ui_kit/views/AppBar";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Pager } from "@/ui_kit/views/Pager";
import { TabBar } from "@/ui_kit/views/TabBar";
import { BuyRulesTab, MaturityRulesTab, SellRulesTab } from "./RuleTabs";

/** The rules and fees for buying and selling a fund. */
export const TradingRulesPage = observer(function TradingRulesPage({ args }: PageProps<"TradingRulesPage">) {
  const { code, initialTab = 0, isRollProduct = false } = args;
  const { top } = useSafeAreaInsets();
  const [tab, setTab] = useState<number>(initialTab);
  const rules = useLoader({ load: () => MarketApi.getTradingRules(code), onFailed: toastFailure });
  const SecondTab = isRollProduct ? MaturityRulesTab : SellRulesTab;
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.bar}>
        <BackButton />
        <TabBar
          titles={["买入规则", isRollProduct ? "到期规则" : "卖出规则"]}
          selected={tab}
          onSelect={setTab}
          spread
          label={{ size: 16 }}
          style={styles.tabs}
        />
        <View style={styles.balance} />
      </View>
      <View style={styles.content}>
        <LoadedContent loader={rules} waiting={null}>
          {([buying, selling]) => (
            <Pager
              count={2}
              index={tab}
              onIndexChange={setTab}
              renderPage={(index) => (
                <EdgedScrollView>
                  {index === 0 ? <BuyRulesTab rules={buying} /> : <SecondTab rules={selling} />}
                  <ScreenFoot />
                </EdgedScrollView>
              )}
              style={styles.pages}
            />
          )}
        </LoadedContent>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  bar: { height: APP_BAR_HEIGHT, flexDirection: "row", justifyContent: "space-between" },
  tabs: { width: 220 },
  /** An empty view as wide as the back button, so that the tabs are in the middle. */
  balance: { width: 44 },
  content: { flex: 1, backgroundColor: "#F8F9FB" },
  pages: { flex: 1 },
});
