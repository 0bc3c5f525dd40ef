/*
 * Draws the back button, the two tabs and an optional hint that recommends converting. The
 * selected tab belongs to the caller: the bar translates between tab names and the positions that
 * `TabBar` works with, and reports taps through `onSelect`.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { APP_BAR_HEIGHT, BackButton } from "@/ui_kit/views/AppBar";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { TabBar } from "@/ui_kit/views/TabBar";
import type { SellConvertTab } from "./SellConvertPageState";

interface SellConvertBarProps {
  /** The selected tab. `undefined` hides both tabs, because the user can't choose. */
  tab: SellConvertTab | undefined;
  onSelect: (tab: SellConvertTab) => void;
  /**
   * Independent of `tab`: the hint also appears when the tabs are hidden.
   */
  recommendsConverting: boolean;
}

/**
 * The order has to match the titles given to `TabBar`, since positions link the two. "convert"
 * selects position 1, which is 转换, and a tap on position 1 reports "convert". A position outside
 * the list would count as "sell".
 */
const tabs: SellConvertTab[] = ["sell", "convert"];

/** The title bar with the tabs 卖出 and 转换. */
export function SellConvertBar({ tab, onSelect, recommendsConverting }: SellConvertBarProps) {
  // The inset is added as padding above the title's fixed height, so the white background reaches
  // the top of the screen while the contents stay below the status bar.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <BackButton />
      <View style={styles.title}>
        {tab && (
          <TabBar
            titles={["卖出", "转换"]}
            selected={tabs.indexOf(tab)}
            onSelect={(index) => onSelect(tabs[index] ?? "sell")}
            gap={16}
            label={{ size: 16 }}
            selectedColor={AppColors.brandRed}
          />
        )}
        {recommendsConverting && (
          <>
            <BoxedText size={10} color={AppColors.white} box={styles.badge}>
              推荐
            </BoxedText>
            <Label size={10} color={AppColors.textSecondary} numberOfLines={1}>
              极速转换，比卖出再买快2天
            </Label>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", backgroundColor: AppColors.white },
  title: {
    flex: 1,
    height: APP_BAR_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingRight: 10,
  },
  badge: {
    marginRight: 4,
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderRadius: 7,
    borderBottomLeftRadius: 0,
    backgroundColor: AppColors.brandRed,
  },
});
