import { View } from "react-native";
import Svg, { Circle, Path } from "react-native-svg";
import { AppColors } from "../theme/AppColors";
import type { Icon, IconProps } from "./PictureSource";

/** A tick on a filled disc: the chosen one of a list, a success. */
export function CheckDisc({ size, color, style }: IconProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" style={style}>
      <Circle cx={12} cy={12} r={10} fill={color} />
      <Path
        d="m7.8 12.3 2.9 2.9 5.6-5.9"
        fill="none"
        stroke={AppColors.white}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

export function Dot({ size, color, style }: IconProps) {
  return <View style={[{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }, style]} />;
}

/** The two directions of a sortable column; the one in force is coloured. */
export function sortArrows(inForce?: "up" | "down"): Icon {
  return ({ size, color, style }) => (
    <Svg width={size} height={size} viewBox="0 0 16 16" style={style}>
      <Path d="M8 2.5 11.5 7h-7z" fill={inForce === "up" ? color : SORT_IDLE} />
      <Path d="M8 13.5 4.5 9h7z" fill={inForce === "down" ? color : SORT_IDLE} />
    </Svg>
  );
}

const SORT_IDLE = "#C8C8C8";

/** A white icon on a disc, or on a tile with round corners. The colour is the ground's. */
export function onGround(Shape: Icon, form: "disc" | "tile" = "disc"): Icon {
  return ({ size, color, strokeWidth, style }) => (
    <View
      style={[
        { width: size, height: size, alignItems: "center", justifyContent: "center", backgroundColor: color },
        { borderRadius: form === "disc" ? size / 2 : size * 0.28 },
        style,
      ]}
    >
      <Shape size={size * 0.56} color={AppColors.white} strokeWidth={strokeWidth} />
    </View>
  );
}
