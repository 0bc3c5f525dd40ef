import type { ComponentType } from "react";
import type { ImageSourcePropType, StyleProp, ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { atScreenDensity } from "./atScreenDensity";

export interface IconProps {
  size: number;
  color: string;
  strokeWidth?: number;
  style?: StyleProp<ViewStyle>;
}

export type Icon = ComponentType<IconProps>;

/** An icon with its colour, or a picture drawn for this app, which has its own size. */
export type PictureSource =
  { icon: Icon; color: string; size: number; stroke: number } | { image: ImageSourcePropType };

/** An icon of the lucide library. It has more properties than `IconProps`. */
// biome-ignore lint/suspicious/noExplicitAny: the library's own type depends on `react-native-svg`
type AnyIcon = ComponentType<any>;

export function icon(
  shape: AnyIcon,
  color: string = AppColors.textPrimary,
  { size = 24, stroke = 1.75 }: { size?: number; stroke?: number } = {},
): PictureSource {
  return { icon: shape, color, size, stroke };
}

export function drawn(image: ImageSourcePropType): PictureSource {
  return { image: atScreenDensity(image) };
}
