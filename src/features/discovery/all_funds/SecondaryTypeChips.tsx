import { observer } from "mobx-react-lite";
import { memo } from "react";
import { StyleSheet } from "react-native";
import { SideScrollView } from "@/ui_kit/lists/SideScrollView";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { FundList } from "./FundList";
import { secondaryTypeName } from "./fundTypes";

/** Buttons that narrow the list to a finer fund type. */
export const SecondaryTypeChips = observer(function SecondaryTypeChips({ list }: { list: FundList }) {
  const { secondaryTypes, secondaryType } = list;
  if (secondaryTypes.length === 0) return null;
  return (
    <SideScrollView style={styles.scroller} contentContainerStyle={styles.chips}>
      {secondaryTypes.map((type) => (
        <Chip key={type} type={type} isSelected={type === secondaryType} onPress={list.selectSecondaryType} />
      ))}
    </SideScrollView>
  );
});

interface ChipProps {
  type: number;
  isSelected: boolean;
  onPress: (type: number) => void;
}

const Chip = memo(function Chip({ type, isSelected, onPress }: ChipProps) {
  return (
    <Touchable
      aria-selected={isSelected}
      onPress={() => onPress(type)}
      hitSlop={{ top: 9, bottom: 9 }}
      style={[styles.chip, isSelected && styles.selected]}
    >
      <Label size={13} color={isSelected ? AppColors.brandRed : AppColors.textBody}>
        {secondaryTypeName(type)}
      </Label>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  chips: { paddingHorizontal: 15, paddingVertical: 12, gap: 5 },
  chip: { height: 26, paddingHorizontal: 10, justifyContent: "center", borderRadius: 15, backgroundColor: "#F5F5F5" },
  selected: { backgroundColor: "rgba(239, 60, 52, 0.08)" },
});
