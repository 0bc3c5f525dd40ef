import { createElement, type ReactElement } from "react";
import { type StyleProp, unstable_createElement, type ViewStyle } from "react-native";

declare module "react-native" {
  /** Only a browser's has it: an element of the page that takes the app's styles. */
  export function unstable_createElement(tag: string, props: object): ReactElement;
}

interface LineIconProps {
  icon: { node: [shape: string, attributes: Record<string, string>][] };
  size: number;
  color: string;
  strokeWidth: number;
  style?: StyleProp<ViewStyle>;
}

/** An icon as the browser draws it by itself. `metro.config.js` puts it in the place of the family's own, for phones. */
export default function LineIcon({ icon, size, color, strokeWidth, style }: LineIconProps): ReactElement {
  return unstable_createElement("svg", {
    viewBox: "0 0 24 24",
    width: size,
    height: size,
    fill: "none",
    stroke: color,
    strokeWidth,
    strokeLinecap: "round",
    strokeLinejoin: "round",
    style,
    children: icon.node.map(([shape, attributes]) => createElement(shape, attributes)),
  });
}
