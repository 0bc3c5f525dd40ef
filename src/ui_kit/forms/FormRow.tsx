import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { FieldInput, type FieldInputProps } from "./FieldInput";

interface FormRowProps {
  label: string;
  /** The input of the row, such as a `RightAlignedInput`. */
  children: ReactNode;
  /** The least height. */
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** A row with a label at the left and an input at the right. */
export function FormRow({ label, children, height = 32, style }: FormRowProps) {
  return (
    <View style={[styles.row, { minHeight: height }, style]}>
      <Label size={15}>{label}</Label>
      {children}
    </View>
  );
}

interface RightAlignedInputProps
  extends Pick<
    FieldInputProps,
    "field" | "next" | "inputMode" | "readOnly" | "autoCapitalize" | "blurOnSubmit" | "multiline"
  > {
  hint: string;
  size?: number;
  /** Opens the picker or page where the value is chosen. The user can't type into the row then. */
  onPress?: () => void;
}

export const RightAlignedInput = observer(function RightAlignedInput({
  field,
  hint,
  size = 15,
  onPress,
  ...input
}: RightAlignedInputProps) {
  if (onPress) {
    const isEmpty = field.text === "";
    return (
      <Touchable label={`${hint} ${field.text}`.trim()} onPress={onPress} style={styles.chosen}>
        <Label size={size} color={isEmpty ? HINT : TEXT} numberOfLines={1} align="right">
          {isEmpty ? hint : field.text}
        </Label>
      </Touchable>
    );
  }
  return (
    <FieldInput
      field={field}
      placeholder={hint}
      placeholderTextColor={HINT}
      aria-label={hint}
      style={[styles.input, { fontSize: size }]}
      {...input}
    />
  );
});

/** Returns a border without its upper side, because the row above already has a line at its bottom. */
export function rowBorder(withBottom: boolean): ViewStyle {
  return {
    borderColor: AppColors.divider,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderBottomWidth: withBottom ? 1 : 0,
  };
}

const TEXT = "rgba(0, 0, 0, 0.45)";
const HINT = "rgba(0, 0, 0, 0.12)";

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 8, paddingVertical: 4 },
  chosen: { flex: 1, alignSelf: "stretch", alignItems: "flex-end", justifyContent: "center" },
  input: { color: TEXT, textAlign: "right" },
});
