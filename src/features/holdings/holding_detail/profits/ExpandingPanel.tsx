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
  /** One for each tab. */
  panels: ReactElement[];
}

/** Lies over what is beneath a `DropDownTabBar`: the open tab's panel, and a shade that closes it. */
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
        // biome-ignore lint/suspicious/noArrayIndexKey: each belongs to the tab in its place
        <View key={index} pointerEvents="box-none" style={styles.panel}>
          {/* Another tab's panel gives way at once. */}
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
