import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Label } from "../views/Label";
import { FieldInput } from "./FieldInput";
import type { InputField } from "./InputField";

interface AmountInputProps {
  /** Created by `amountField`. */
  field: InputField;
  placeholder: string;
  placeholderSize?: number;
  /** The unit before the digits. Replaces the placeholder as soon as the input has the focus. */
  unit?: string;
  size?: number;
  font?: NumberFont;
  /** The text for screen readers. */
  label: string;
}

/** An input with large digits for an amount of money or shares. */
export const AmountInput = observer(function AmountInput({
  field,
  placeholder,
  placeholderSize = 14,
  unit,
  size = 38,
  font = "DIN-Medium",
  label,
}: AmountInputProps) {
  const isEmpty = field.text === "";
  const showsUnit = unit !== undefined && (field.isFocused || !isEmpty);
  return (
    <View style={[styles.row, { height: size * 1.4 }]}>
      {showsUnit && (
        <Label size={size * 0.7} font={font}>
          {unit}
        </Label>
      )}
      {isEmpty && !showsUnit && (
        <Label
          size={placeholderSize}
          font="DIN-Regular"
          color={AppColors.textHint}
          numberOfLines={1}
          style={styles.placeholder}
        >
          {placeholder}
        </Label>
      )}
      <FieldInput
        field={field}
        inputMode="decimal"
        aria-label={label}
        style={[styles.input, { fontSize: size, fontFamily: font }]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  placeholder: { position: "absolute", left: 0, right: 0, pointerEvents: "none" },
  input: { height: "100%", color: AppColors.textPrimary },
});
