import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useState } from "react";
import { Animated, StyleSheet, type TextInputProps, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { ClearButton } from "./ClearButton";
import { FieldInput } from "./FieldInput";
import type { InputField } from "./InputField";
import { Line } from "./Line";

interface DigitsInputProps extends Pick<TextInputProps, "autoComplete"> {
  /** Created by `digitsField`. */
  field: InputField;
  label: string;
  color?: string;
  size?: number;
  clearable?: boolean;
  trailing?: ReactNode;
  underlined?: boolean;
}

/** A row for a number. The label is inside the empty input, and moves up when the input has the focus or a text. */
export const DigitsInput = observer(function DigitsInput({
  field,
  label,
  color = AppColors.textTitle,
  size = 16,
  clearable = false,
  trailing,
  underlined = true,
  ...input
}: DigitsInputProps) {
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.space}>
          <FloatingLabel text={label} isUp={field.isFocused || field.text !== ""} />
          <FieldInput
            field={field}
            inputMode="numeric"
            aria-label={label}
            style={[styles.input, { color, fontSize: size }]}
            {...input}
          />
        </View>
        {clearable && <ClearButton field={field} />}
        {trailing}
      </View>
      {underlined && <Line height={0.5} color={field.isFocused ? AppColors.brandRed : AppColors.shadow} />}
    </View>
  );
});

interface FloatingLabelProps {
  text: string;
  isUp: boolean;
  size?: number;
  /** The label's distance from the top while it is inside the empty field. */
  top?: number;
}

/** A label that is inside an empty field, or above the text if `isUp`. */
export function FloatingLabel({ text, isUp, size = 16, top = 29 }: FloatingLabelProps) {
  const [height] = useState(() => new Animated.Value(isUp ? 1 : 0));
  useEffect(() => {
    Animated.timing(height, { toValue: isUp ? 1 : 0, duration: 150, useNativeDriver: false }).start();
  }, [height, isUp]);
  const between = (down: number, up: number) => height.interpolate({ inputRange: [0, 1], outputRange: [down, up] });
  return (
    <Animated.Text
      aria-hidden
      allowFontScaling={false}
      style={[styles.label, { top: between(top, 8), fontSize: between(size, 12) }]}
    >
      {text}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  row: { height: 60, flexDirection: "row", alignItems: "flex-end" },
  space: { flex: 1, alignSelf: "stretch", paddingTop: 22 },
  label: { position: "absolute", left: 0, color: AppColors.textSecondary, pointerEvents: "none" },
  input: { fontFamily: "DIN-Regular" },
});
