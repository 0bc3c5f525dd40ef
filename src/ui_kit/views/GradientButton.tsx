import { useState } from "react";
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { focusedField } from "../forms/focusedField";
import { AppColors } from "../theme/AppColors";
import { gradient } from "../theme/gradient";
import { Label } from "./Label";
import { noted } from "./readerPlace";

export interface GradientButtonProps {
  text: string;
  /** Also called while the button isn't `enabled`, so check the condition there too. */
  onPress?: () => void;
  /** Whether the button has its full colour. Otherwise it is pale. */
  enabled?: boolean;
  /** By default, the button takes the whole width. */
  width?: number;
  height?: number;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/** The button for a page's main action. */
export function GradientButton({ text, onPress, enabled, width, height = 44, radius = 4, style }: GradientButtonProps) {
  const [isPressed, setIsPressed] = useState(false);
  // On a phone, the user can press the button while letters in an input may still become Chinese characters.
  const press = onPress && (() => focusedField.current?.settle() !== false && onPress());
  const look = !enabled ? pale : isPressed ? pressed : normal;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: !enabled }}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      onPress={noted(press)}
      style={[styles.box, look, { width, height, borderRadius: radius }, style]}
    >
      <Label size={16} weight="500" color={AppColors.white} numberOfLines={1}>
        {text}
      </Label>
    </Pressable>
  );
}

const normal = gradient("linear-gradient(to bottom left, #FE5749, #EF3C34)");
const pressed = gradient("linear-gradient(to bottom left, #FE5749B3, #EF3C34B3)");
const pale = gradient("linear-gradient(to right, #FE57494D, #EF3C344D)");

const styles = StyleSheet.create({
  box: { alignItems: "center", justifyContent: "center" },
});
