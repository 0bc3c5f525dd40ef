import type { ReactNode, Ref } from "react";
import { type StyleProp, Text, type TextProps, type TextStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";

export interface LabelProps extends Omit<TextProps, "style"> {
  children?: ReactNode;
  size?: number;
  color?: string;
  weight?: TextStyle["fontWeight"];
  /** For numbers; its name carries the weight. */
  font?: NumberFont;
  /** In multiples of the size. */
  lineHeight?: number;
  align?: TextStyle["textAlign"];
  style?: StyleProp<TextStyle>;
  ref?: Ref<Text>;
}

/** Every text of the app. It keeps its designed size whatever the system's font size. */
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
  const own: TextStyle = {
    fontSize: size,
    color,
    ...(weight !== undefined && { fontWeight: weight }),
    ...(font && { fontFamily: font }),
    ...(lineHeight !== undefined && { lineHeight: Math.round(size * lineHeight) }),
    ...(align && { textAlign: align }),
  };
  return <Text allowFontScaling={false} style={[own, style]} {...others} />;
}
