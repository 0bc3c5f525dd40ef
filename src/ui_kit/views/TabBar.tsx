import { useEffect, useRef } from "react";
import { type ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { sized } from "../layout/sized";
import { SideScrollView } from "../lists/SideScrollView";
import { AppColors } from "../theme/AppColors";
import { Label, type LabelProps } from "./Label";
import { Touchable } from "./Touchable";

interface TabBarProps {
  titles: string[];
  selected: number;
  onSelect: (index: number) => void;
  /** Whether all tabs have the same width and fill the bar. Otherwise the bar scrolls. */
  spread?: boolean;
  height?: number;
  /** The space between two titles. */
  gap?: number;
  label?: Pick<LabelProps, "size" | "weight">;
  color?: string;
  selectedColor?: string;
  /** The thickness of the line under the selected tab. */
  underline?: number;
  style?: StyleProp<ViewStyle>;
}

/** A bar with a tab for each title. The selected one has a short red line below. */
export function TabBar({ titles, selected, onSelect, spread = false, height = 44, gap = 30, ...look }: TabBarProps) {
  const scroller = useRef<ScrollView>(null);
  const places = useRef<number[]>([]);
  const showTab = (index: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: (places.current[index] ?? 0) - 2 * gap, animated });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another tab scrolls the bar
  useEffect(() => showTab(selected, true), [selected]);
  const { label, color = AppColors.textSecondary, selectedColor = AppColors.textTitle, underline, style } = look;
  const tabs = titles.map((title, index) => {
    const isSelected = index === selected;
    return (
      <Touchable
        key={title}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => onSelect(index)}
        onLayout={sized(({ x }) => {
          if (x === places.current[index]) return;
          places.current[index] = x;
          if (isSelected) showTab(index, false);
        })}
        style={[styles.tab, { height }, spread ? styles.equal : { paddingHorizontal: gap / 2 }]}
      >
        <Label size={15} weight="500" numberOfLines={1} color={isSelected ? selectedColor : color} {...label}>
          {title}
        </Label>
        {isSelected && <TabUnderlineIndicator thickness={underline} />}
      </Touchable>
    );
  });
  if (spread) {
    return (
      <View accessibilityRole="tablist" style={[styles.row, style]}>
        {tabs}
      </View>
    );
  }
  return (
    <SideScrollView ref={scroller} accessibilityRole="tablist" style={[styles.scroller, style]}>
      {tabs}
    </SideScrollView>
  );
}

/** The line at the bottom of the selected tab. */
function TabUnderlineIndicator({ color = AppColors.brandRed, thickness = 4 }) {
  return <View style={[styles.line, { height: thickness, borderRadius: thickness / 2, backgroundColor: color }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  scroller: { flexGrow: 0 },
  tab: { alignItems: "center", justifyContent: "center" },
  equal: { flex: 1 },
  line: { position: "absolute", bottom: 0, width: 18, alignSelf: "center" },
});
