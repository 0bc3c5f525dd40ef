import type { FlexAlignType } from "react-native";

/** Where a dialog stands on the screen. */
export type Gravity =
  "left" | "top" | "bottom" | "right" | "center" | "topRight" | "topLeft" | "bottomRight" | "bottomLeft";

interface Placement {
  vertical: "flex-start" | "center" | "flex-end";
  horizontal: FlexAlignType;
  /** Where a dialog with `slideIn` starts, relative to its final place, in widths and heights of the screen. */
  from: { x: number; y: number };
}

function placement(vertical: Placement["vertical"], horizontal: FlexAlignType, x: number, y: number): Placement {
  return { vertical, horizontal, from: { x, y } };
}

export const placements: Record<Gravity, Placement> = {
  left: placement("center", "flex-start", -1, 0),
  top: placement("flex-start", "center", 0, -1),
  bottom: placement("flex-end", "center", 0, 1),
  right: placement("center", "flex-end", 1, 0),
  center: placement("center", "center", 0, 0),
  topRight: placement("flex-start", "flex-end", 0, -1),
  topLeft: placement("flex-start", "flex-start", 0, -1),
  bottomRight: placement("flex-end", "flex-end", 0, 1),
  bottomLeft: placement("flex-end", "flex-start", 0, 1),
};
