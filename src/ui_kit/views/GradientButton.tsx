import { useState } from "react";
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { gradient } from "../theme/gradient";
import { Label } from "./Label";
import { noted } from "./readerPlace";

export interface GradientButtonProps {
  text: string;
  /** Called however the button looks: who shows it pale asks the same condition again. */
  onPress?: () => void;
  /** Unless it is true the button is pale. */
  enabled?: boolean;
  /** As wide as the space without it. */
  width?: number;
  height?: number;
  radius?: number;
  /** Its place among the others, such as margins. */
  style?: StyleProp<ViewStyle>;
}

/** A page's main action. */
export function GradientButton({ text, onPress, enabled, width, height = 44, radius = 4, style }: GradientButtonProps) {
  const [isPressed, setIsPressed] = useState(false);
  const look = !enabled ? pale : isPressed ? pressed : normal;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: !enabled }}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      onPress={noted(onPress)}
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
