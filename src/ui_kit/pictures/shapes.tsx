import Check from "lucide-react-native/icons/check";
import { View } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { Icon, IconProps } from "./PictureSource";

const TickedDisc = onGround(Check);

/** A white tick on a disc, for a selected option or a success. As large as the circle of an unselected option. */
export function CheckDisc({ size, color, style }: IconProps) {
  return (
    <View style={[{ padding: size / 12 }, style]}>
      <TickedDisc size={(size * 5) / 6} color={color} strokeWidth={3.5} />
    </View>
  );
}

export function Dot({ size, color, style }: IconProps) {
  return <View style={[{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }, style]} />;
}

/** Returns a white icon on a coloured disc, or on a tile with round corners. */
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
