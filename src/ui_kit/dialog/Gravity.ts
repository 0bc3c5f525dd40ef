import type { FlexAlignType, ViewStyle } from "react-native";

/** Where a dialog stands on the screen. */
export type Gravity =
  | "left"
  | "top"
  | "bottom"
  | "right"
  | "center"
  | "topRight"
  | "topLeft"
  | "bottomRight"
  | "bottomLeft"
  | "spaceEvenly";

interface Placement {
  vertical: "flex-start" | "center" | "flex-end";
  horizontal: FlexAlignType;
  /** From where it slides in, in widths and heights of the screen. */
  from: { x: number; y: number };
  /** How a row of two buttons is arranged. */
  buttonRow: ViewStyle["justifyContent"];
}

function placement(
  vertical: Placement["vertical"],
  horizontal: FlexAlignType,
  x: number,
  y: number,
  buttonRow: ViewStyle["justifyContent"] = "center",
): Placement {
  return { vertical, horizontal, from: { x, y }, buttonRow };
}

export const placements: Record<Gravity, Placement> = {
  left: placement("center", "flex-start", -1, 0, "flex-start"),
  top: placement("flex-start", "center", 0, -1, "flex-start"),
  bottom: placement("flex-end", "center", 0, 1, "flex-start"),
  right: placement("center", "flex-end", 1, 0, "flex-end"),
  center: placement("center", "center", 0, 0),
  topRight: placement("flex-start", "flex-end", 0, -1),
  topLeft: placement("flex-start", "flex-start", 0, -1),
  bottomRight: placement("flex-end", "flex-end", 0, 1),
  bottomLeft: placement("flex-end", "flex-start", 0, 1),
  spaceEvenly: placement("center", "center", 0, 0, "space-evenly"),
};
