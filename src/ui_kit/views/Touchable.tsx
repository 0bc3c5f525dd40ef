import type { ReactNode } from "react";
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";
import { noted } from "./readerPlace";

export interface TouchableProps extends Omit<PressableProps, "style" | "children"> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The text for screen readers. Needed if the children have no text. */
  label?: string;
}

/** A view that the user can press. It is paler while it is pressed. Screen readers call it a button by default. */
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
