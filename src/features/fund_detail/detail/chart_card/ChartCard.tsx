import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { TabBar } from "@/ui_kit/views/TabBar";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FundSection } from "../../sections/FundSection";

interface ChartCardProps {
  tabs: string[];
  tab: number;
  onSelect: (tab: number) => void;
  /** Called by the full-screen button, which is only shown with this callback. */
  onFullScreen?: () => void;
  /** A small view over the row of tabs. */
  badge?: ReactNode;
  children: ReactNode;
}

/** A card with a tab for each chart of a fund. */
export function ChartCard({ tabs, tab, onSelect, onFullScreen, badge, children }: ChartCardProps) {
  return (
    <FundSection style={styles.card}>
      <View style={styles.head}>
        <View style={styles.tabs}>
          <TabBar titles={tabs} selected={tab} onSelect={onSelect} height={50} gap={20} />
        </View>
        {badge}
        {onFullScreen && (
          <Touchable label="全屏查看" onPress={onFullScreen} style={styles.fullScreen}>
            <Picture name="static/images/ic_full_screen_chart.png" size={16} />
          </Touchable>
        )}
      </View>
      {children}
    </FundSection>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: "hidden" },
  head: { flexDirection: "row", paddingLeft: 5 },
  tabs: { flex: 1 },
  fullScreen: { width: 46, height: 50, alignItems: "center", justifyContent: "center" },
});
