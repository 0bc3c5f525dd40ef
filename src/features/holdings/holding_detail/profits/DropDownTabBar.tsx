import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { TurningArrow } from "@/ui_kit/views/TurningArrow";
import type { DropDownTabController } from "./DropDownTabController";
import { panelMovement } from "./ExpandingPanel";

interface DropDownTabBarProps {
  titles: string[];
  controller: DropDownTabController;
}

/** Tabs that open a panel over the content below them. */
export const DropDownTabBar = observer(function DropDownTabBar({ titles, controller }: DropDownTabBarProps) {
  return (
    <View style={styles.bar}>
      {titles.map((title, index) => {
        const isOpen = controller.isOpen(index);
        return (
          <Touchable
            // biome-ignore lint/suspicious/noArrayIndexKey: a tab's title changes with the choice in its panel
            key={index}
            aria-expanded={isOpen}
            onPress={() => (isOpen ? controller.hide() : controller.show(index))}
            style={[styles.tab, index > 0 && styles.next]}
          >
            <Label numberOfLines={1}>{title}</Label>
            <TurningArrow
              isOpen={isOpen}
              movement={panelMovement}
              size={20}
              color={isOpen ? AppColors.brandRed : "#AFADA7"}
            />
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: "row", height: 52 },
  tab: { flexDirection: "row", alignItems: "center", gap: 4 },
  next: { borderLeftWidth: 1, borderLeftColor: "#EEEDE6" },
});
