import { observer } from "mobx-react-lite";
import type { ReactElement } from "react";
import { Animated, Easing, Pressable, StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { useReadAgain, useReadInside } from "@/ui_kit/views/readerPlace";
import { type Movement, SlidingBox, useOpening } from "@/ui_kit/views/SlidingBox";
import type { DropDownTabController } from "./DropDownTabController";

export const panelMovement: Movement = { duration: 300, easing: Easing.linear };
const atOnce: Movement = { duration: 0, easing: Easing.linear };

interface ExpandingPanelProps {
  controller: DropDownTabController;
  /** Contains one panel for each tab. */
  panels: ReactElement[];
}

/** Shows the open panel of a `DropDownTabBar` over the content below. A tap beside the panel closes it. */
export const ExpandingPanel = observer(function ExpandingPanel({ controller, panels }: ExpandingPanelProps) {
  const { value, restsAt } = useOpening(controller.expanded, panelMovement);
  const view = useReadInside(restsAt === true);
  useReadAgain(controller.expanded);
  return (
    <View ref={view} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      {restsAt !== false && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: value }]}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="收起"
            onPress={() => controller.hide()}
            style={styles.mask}
          />
        </Animated.View>
      )}
      {panels.map((panel, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: panels are identified by the index of their tab
        <View key={index} pointerEvents="box-none" style={styles.panel}>
          {/* The panels of other tabs close without an animation. */}
          <SlidingBox
            isOpen={controller.isOpen(index)}
            movement={index === controller.selectedIndex ? panelMovement : atOnce}
          >
            {panel}
          </SlidingBox>
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { position: "absolute", top: 0, left: 0, right: 0, backgroundColor: AppColors.white },
  mask: { flex: 1, backgroundColor: "rgba(0, 0, 0, 0.1)" },
});
