import type { ReactNode } from "react";
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";
import { noted } from "./readerPlace";

export interface TouchableProps extends Omit<PressableProps, "style" | "children"> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** What a screen reader says; needed where a picture alone shows the meaning. */
  label?: string;
}

/** Whatever can be pressed: it answers the finger at once and says what it is. */
export function Touchable({ label, style, accessibilityRole = "button", disabled, ...others }: TouchableProps) {
  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      accessibilityLabel={label}
      accessibilityState={disabled ? { disabled: true } : undefined}
      disabled={disabled}
      style={({ pressed }) => [style, pressed && pressedStyle]}
      {...others}
      onPress={noted(others.onPress)}
    />
  );
}

const pressedStyle: ViewStyle = { opacity: 0.6 };
