/*
 * Provides two kinds of form row: one in which the user types, and one that shows a value chosen
 * elsewhere. Both wrap their content in a `CheckedRow` and share the label, the font size and the
 * row styles, so they line up in the same box. `isStacked` has to reach the row, the label and the
 * value alike, because each of them picks its own styles by it.
 */
import { StyleSheet, View } from "react-native";
import { FieldInput, type FieldInputProps } from "@/ui_kit/forms/FieldInput";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface DetailProps {
  /** The name by which the form's rules (`FormCheck`) refer to this row. */
  name: string;
  label: string;
  /**
   * Shown in the secondary colour while the row has no value, either as a placeholder or in place
   * of the chosen text.
   */
  hint: string;
  /** Whether the field lies below its label, because the label is long. */
  isStacked?: boolean;
}

/** A form row with a label and a text input. */
export function DetailInput({
  name,
  label,
  hint,
  isStacked,
  ...input
}: DetailProps & Pick<FieldInputProps, "field" | "inputMode" | "multiline" | "autoCapitalize" | "onSubmitEditing">) {
  // The return key is set to "next" only if the caller handles `onSubmitEditing`. Otherwise the
  // expression is `undefined`, and the key isn't set.
  return (
    <CheckedRow name={name} style={[styles.row, isStacked && styles.stacked]}>
      <DetailLabel text={label} isStacked={isStacked} />
      <FieldInput
        placeholder={hint}
        placeholderTextColor={AppColors.textSecondary}
        aria-label={label}
        blurOnSubmit
        returnKeyType={input.onSubmitEditing && "next"}
        style={[styles.input, isStacked ? styles.below : styles.beside, { fontSize: sizeOf(isStacked) }]}
        {...input}
      />
    </CheckedRow>
  );
}

/** A form row whose value the user chooses on a sheet. A tap opens the sheet. */
export function DetailChoice({
  name,
  label,
  hint,
  isStacked,
  text,
  onPress,
}: DetailProps & { text: string; onPress: () => void }) {
  // The row styles sit on the `Touchable`, so the padding and the minimum height belong to the
  // area that can be tapped. `trim` removes the blank that an empty `text` would leave at the end
  // of the spoken label.
  return (
    <CheckedRow name={name}>
      <Touchable label={`${label} ${text}`.trim()} onPress={onPress} style={[styles.row, isStacked && styles.stacked]}>
        <DetailLabel text={label} isStacked={isStacked} />
        <View style={[styles.chosen, !isStacked && styles.fill]}>
          <Label size={sizeOf(isStacked)} color={text ? undefined : AppColors.textSecondary} style={styles.text}>
            {text || hint}
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={16} />
        </View>
      </Touchable>
    </CheckedRow>
  );
}

const sizeOf = (isStacked?: boolean) => (isStacked ? scaled(14) : 13);

/**
 * Beside the value, the label has a fixed width of 80, so the values of neighbouring rows start at
 * the same position.
 */
function DetailLabel({ text, isStacked }: { text: string; isStacked?: boolean }) {
  return (
    <Label size={13} weight={isStacked ? "500" : undefined} style={!isStacked && styles.label}>
      {text}
    </Label>
  );
}

/**
 * `stacked` is listed after `row` where both apply, and so replaces its direction and alignment.
 */
const styles = StyleSheet.create({
  row: { minHeight: 50, flexDirection: "row", alignItems: "center", paddingLeft: 10, paddingRight: 11 },
  stacked: { flexDirection: "column", alignItems: "stretch", paddingTop: 12 },
  label: { width: 80 },
  input: { color: AppColors.textPrimary },
  beside: { paddingVertical: 14 },
  below: { minHeight: 40 },
  chosen: { minHeight: 40, flexDirection: "row", alignItems: "center" },
  fill: { flex: 1 },
  text: { flex: 1 },
});
