import type { ReactNode, Ref } from "react";
import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Announced } from "./Announced";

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
 * Draws all texts of the app, always in the designed size, whatever font size is set on the phone. Phones read a label
 * aloud when it changes if it is `aria-live`, and also when it appears if its role is `alert` or `status`.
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

/**
 * Returns the registered style for a look. Long lists have many labels, and drawing a registered style is much faster.
 */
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
    // Each of these fonts has only one weight. If another one were set, Android would use the system's font. With
    // tabular figures, numbers line up in columns and keep their width when they change.
    ...(font && { fontFamily: font, fontWeight: "normal", fontVariant: ["tabular-nums"] }),
    ...(lineHeight !== undefined && { lineHeight: Math.round(size * lineHeight) }),
    ...(align && { textAlign: align }),
  };
}
