/*
 * Draws one group of filter options as a wrapping grid of checkboxes, three to a row. It keeps no
 * state of its own: `chosen` decides which options get the other border and the mark, and a press
 * only reports the option through `onToggle`. The look changes once the parent passes a new
 * `chosen`.
 */
import { StyleSheet, View } from "react-native";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface FilterOptionGroupProps {
  title: string;
  /**
   * Must be unique within the group, because each option is both the React key and the value given
   * to `onToggle`.
   */
  options: string[];
  chosen: string[];
  onToggle: (option: string) => void;
}

/** Options with a title. The user can choose any number of them. */
export function FilterOptionGroup({ title, options, chosen, onToggle }: FilterOptionGroupProps) {
  return (
    <View style={styles.group}>
      <Label role="heading" weight="500" color={AppColors.textTitle} style={styles.title}>
        {title}
      </Label>
      <View style={styles.options}>
        {options.map((option) => {
          const isChosen = chosen.includes(option);
          return (
            <Touchable
              key={option}
              accessibilityRole="checkbox"
              aria-checked={isChosen}
              onPress={() => onToggle(option)}
              style={styles.cell}
            >
              <View style={[styles.option, isChosen && styles.chosen]}>
                <Label size={scaled(14)} color="#212223" numberOfLines={1}>
                  {option}
                </Label>
                {isChosen && <Picture name="static/images/ic_total_pop_selected.png" size={12} style={styles.mark} />}
              </View>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * The cells' padding of 5 leaves gaps of 10 between options. The margin of -5 around them cancels
 * the outer padding, so the first option starts at 20, in line with the title.
 */
const styles = StyleSheet.create({
  group: { paddingHorizontal: 20 },
  title: { lineHeight: 41 },
  options: { flexDirection: "row", flexWrap: "wrap", marginHorizontal: -5, marginTop: -5 },
  cell: { width: "33.33%", padding: 5 },
  option: {
    aspectRatio: 2.9,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 4,
    borderWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  chosen: { borderColor: AppColors.brandRed },
  mark: { position: "absolute", right: 2, bottom: 2 },
});
