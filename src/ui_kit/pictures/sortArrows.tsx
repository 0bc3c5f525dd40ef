import Svg, { Path } from "react-native-svg";
import type { Icon } from "./PictureSource";

/** Returns an icon with an arrow for each direction of sorting. The arrow of the current direction is coloured. */
export function sortArrows(inForce?: "up" | "down"): Icon {
  return ({ size, color, style }) => (
    <Svg width={size} height={size} viewBox="0 0 16 16" style={style}>
      <Path d="M8 2.5 11.5 7h-7z" fill={inForce === "up" ? color : SORT_IDLE} />
      <Path d="M8 13.5 4.5 9h7z" fill={inForce === "down" ? color : SORT_IDLE} />
    </Svg>
  );
}

const SORT_IDLE = "#C8C8C8";
