import type { ReactNode, Ref } from "react";
import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Announced } from "./Announced";

interface Look {
  size?: number;
  color?: string;
  weight?: TextStyle["fontWeight"];
  /** For numbers; its name carries the weight. */
  font?: NumberFont;
  /** In multiples of the size. */
  lineHeight?: number;
  align?: TextStyle["textAlign"];
}

export interface LabelProps extends Omit<TextProps, "style">, Look {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  ref?: Ref<Text>;
}

/**
 * Every text of the app. It keeps its designed size whatever the system's font size. Phones too read out what is
 * `aria-live` when it changes, and an alert or a status as soon as it appears.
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
      // An iPhone's screen reader would stop there in silence.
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

/** Long lists are full of labels, and a style that is registered once is drawn far faster than a new one. */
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
    // Each of these fonts has one weight: Android would look for a bolder one and end with the system's. Figures of one
    // width stand in columns, and don't move their neighbours when they change.
    ...(font && { fontFamily: font, fontWeight: "normal", fontVariant: ["tabular-nums"] }),
    ...(lineHeight !== undefined && { lineHeight: Math.round(size * lineHeight) }),
    ...(align && { textAlign: align }),
  };
}
