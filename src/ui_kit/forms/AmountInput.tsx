import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Label } from "../views/Label";
import { FieldInput } from "./FieldInput";
import type { InputField } from "./InputField";

interface AmountInputProps {
  /** From `amountField`. */
  field: InputField;
  placeholder: string;
  placeholderSize?: number;
  /** Stands before the digits, and in place of the placeholder from the first touch on. */
  unit?: string;
  size?: number;
  font?: NumberFont;
  /** What a screen reader says. */
  label: string;
}

/** The large digits in which a sum of money or a number of shares is typed. */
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
