/*
 * Draws the panel in which the user edits the filter, group by group. Edits go into a draft that
 * starts as the list's current filter. 重置 empties the draft but sends nothing; 查看基金 passes it to
 * `onConfirm`, and closing leaves it behind.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Analytics } from "@/core/Analytics";
import { SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FilterOptionGroup } from "./FilterOptionGroup";
import { type FilterGroup, type FilterSelection, filterOptionGroups, noFilter, toggleOption } from "./filterOptions";

interface TotalFundsFilterPanelProps {
  /** The current filter of the list. */
  selection: FilterSelection;
  onConfirm: (selection: FilterSelection) => void;
  onClose: () => void;
}

export function TotalFundsFilterPanel({ selection, onConfirm, onClose }: TotalFundsFilterPanelProps) {
  // `useState` uses `selection` for the first render only, so a later change of the prop wouldn't
  // replace the draft.
  const [chosen, setChosen] = useState(selection);
  const { bottom } = useSafeAreaInsets();
  const toggle = (group: FilterGroup, option: string) => {
    Analytics.onEvent("TotalFundsFilterItemClick", { title: option });
    // Working from `before` makes quick taps in a row all count. `toggleOption` returns a copy, so
    // the list's own filter stays as it is until the draft is confirmed.
    setChosen((before) => toggleOption(before, group, option));
  };
  return (
    <View style={[styles.panel, { marginBottom: 10 + bottom }]}>
      <SheetHeader title="筛选" onClose={onClose} />
      <ScrollView style={styles.groups}>
        {filterOptionGroups.map(([title, options]) => (
          <FilterOptionGroup
            key={title}
            title={title}
            options={options}
            chosen={chosen[title]}
            onToggle={(option) => toggle(title, option)}
          />
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <Touchable onPress={() => setChosen(noFilter)} style={styles.button}>
          <Label size={16}>重置</Label>
        </Touchable>
        <Touchable onPress={() => onConfirm(chosen)} style={[styles.button, styles.confirm]}>
          <Label size={16} color={AppColors.white}>
            查看基金
          </Label>
        </Touchable>
      </View>
    </View>
  );
}

/**
 * When height is short, `flexShrink` makes the panel and its groups give way. The groups then
 * scroll, while the buttons keep their height of 50.
 */
const styles = StyleSheet.create({
  panel: {
    alignSelf: "stretch",
    flexShrink: 1,
    marginHorizontal: 10,
    borderRadius: 12,
    overflow: "hidden",
    backgroundColor: AppColors.white,
  },
  groups: { flexGrow: 0, flexShrink: 1, marginBottom: 15 },
  buttons: { height: 50, flexDirection: "row", borderTopWidth: 1, borderColor: "#F6F6F6" },
  button: { flex: 1, alignItems: "center", justifyContent: "center" },
  confirm: { backgroundColor: AppColors.brandRed },
});
