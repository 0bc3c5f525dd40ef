import { ScrollView, StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { secondaryTypeName } from "./fundTypes";

interface SecondaryTypeChipsProps {
  types: number[];
  selected: number | undefined;
  onSelect: (type: number) => void;
}

/** Narrows the list to one of the finer types. */
export function SecondaryTypeChips({ types, selected, onSelect }: SecondaryTypeChipsProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.chips}
    >
      {types.map((type) => {
        const isSelected = type === selected;
        return (
          <Touchable
            key={type}
            aria-selected={isSelected}
            onPress={() => onSelect(type)}
            hitSlop={{ top: 9, bottom: 9 }}
            style={[styles.chip, isSelected && styles.selected]}
          >
            <Label size={13} color={isSelected ? AppColors.brandRed : AppColors.textBody}>
              {secondaryTypeName(type)}
            </Label>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  chips: { paddingHorizontal: 15, paddingVertical: 12, gap: 5 },
  chip: { height: 26, paddingHorizontal: 10, justifyContent: "center", borderRadius: 15, backgroundColor: "#F5F5F5" },
  selected: { backgroundColor: "rgba(239, 60, 52, 0.08)" },
});
