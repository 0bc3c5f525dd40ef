import type { ReactNode, Ref } from "react";
import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Announced } from "./Announced";
import { noted } from "./readerPlace";

interface Look {
  size?: number;
  color?: string;
  weight?: TextStyle["fontWeight"];
  /** A font for numbers. Its name includes the weight. */
  font?: NumberFont;
  /** In multiples of `size`. */
  lineHeight?: number;
  align?: TextStyle["textAlign"];
}

export interface LabelProps extends Omit<TextProps, "style">, Look {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  ref?: Ref<Text>;
}

/**
 * A text of the app. It has the designed size, whatever font size the phone is set to. Screen readers read a label with
 * `aria-live` when it changes, and one with the role `alert` or `status` also when it appears.
 */
export function Label({
  size = 14,
  color = AppColors.textPrimary,
  weight,
  font,
  lineHeight,
  align,
  style,
  ...others
}: LabelProps) {
  const isEmpty = others.children === undefined || others.children === "";
  const label = (
    <Text
      allowFontScaling={false}
      // An iPhone's screen reader would stop at an empty label and say nothing.
      accessible={isEmpty ? false : undefined}
      style={[styleOf({ size, color, weight, font, lineHeight, align }), style]}
      {...others}
      onPress={noted(others.onPress)}
    />
  );
  const isNews = others.role === "alert" || others.role === "status";
  if (!isNews && !others["aria-live"]) return label;
  return (
    <>
      {label}
      <Announced isChangeOnly={!isNews}>{others.children}</Announced>
    </>
  );
}

const styles = new Map<string, TextStyle>();

/** Returns the same style object for the same look, because new objects make long lists with many labels slow. */
function styleOf(look: Look): TextStyle {
  const key = Object.values(look).join();
  let style = styles.get(key);
  if (!style) {
    style = StyleSheet.create({ look: newStyle(look) }).look;
    styles.set(key, style);
  }
  return style;
}

function newStyle({ size = 14, color, weight, font, lineHeight, align }: Look): TextStyle {
  return {
    fontSize: size,
    color,
    ...(weight !== undefined && { fontWeight: weight }),
    // Each of these fonts has one weight. For another weight, Android would use the system's font. Tabular figures line
    // up in columns, and texts keep their width when the figures change.
    ...(font && { fontFamily: font, fontWeight: "normal", fontVariant: ["tabular-nums"] }),
    ...(lineHeight !== undefined && { lineHeight: Math.round(size * lineHeight) }),
    ...(align && { textAlign: align }),
  };
}
