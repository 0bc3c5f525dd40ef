/*
 * Draws the row of tabs at the top of a fund's page from the state of the shared anchors. The
 * anchors decide whether the row is visible and which tab is active, and a tap only passes the
 * tab's index to the caller.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ANCHOR_BAR_HEIGHT, anchorTabs, type SectionAnchors } from "./SectionAnchors";

interface AnchorBarProps {
  anchors: SectionAnchors;
  /**
   * Receives an index into `anchorTabs`, the same number under which the sections report their
   * positions.
   */
  onSelect: (tab: number) => void;
}

/** Tabs that scroll to the parts of a fund's page. They are invisible until the header is out of sight. */
export const AnchorBar = observer(function AnchorBar({ anchors, onSelect }: AnchorBarProps) {
  // The hidden bar stays mounted with zero opacity. It would still take touches and be read aloud,
  // so both are switched off along with it.
  const { isBarShown } = anchors;
  return (
    <View
      accessibilityRole="tablist"
      aria-hidden={!isBarShown}
      pointerEvents={isBarShown ? "auto" : "none"}
      style={[styles.bar, !isBarShown && styles.hidden]}
    >
      {anchorTabs.map((title, index) => (
        <AnchorTab key={title} title={title} isActive={index === anchors.active} onPress={() => onSelect(index)} />
      ))}
    </View>
  );
});

/**
 * The line under the title is always laid out and only changes its colour, so the title doesn't
 * move when the tab becomes active.
 */
function AnchorTab({ title, isActive, onPress }: { title: string; isActive: boolean; onPress: () => void }) {
  return (
    <Touchable accessibilityRole="tab" aria-selected={isActive} onPress={onPress} style={styles.tab}>
      <Label size={16} weight="500" color={isActive ? AppColors.white : "rgba(255, 255, 255, 0.7)"}>
        {title}
      </Label>
      <View style={[styles.line, isActive && styles.active]} />
    </Touchable>
  );
}

/**
 * The bar lies over the content. `SectionAnchors` subtracts the same height, so that a selected
 * part begins right below the bar.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    height: ANCHOR_BAR_HEIGHT,
    flexDirection: "row",
    justifyContent: "space-evenly",
    backgroundColor: AppColors.brandRed,
  },
  hidden: { opacity: 0 },
  tab: { width: 80, alignItems: "center", justifyContent: "center", gap: 3 },
  line: { width: 16, height: 3, borderRadius: 1.5 },
  active: { backgroundColor: AppColors.white },
});
