import { colourOf, escaped } from "./css";
import type { View } from "./View";

/** A colour of react-native-svg: a number, or an object for a colour, a gradient or the current colour. */
type Paint = number | { type: number; payload?: number; brushRef?: string } | null | undefined;

const shapes: Record<string, [tag: string, ...attributes: string[]]> = {
  RNSVGPath: ["path", "d"],
  RNSVGCircle: ["circle", "cx", "cy", "r"],
  RNSVGEllipse: ["ellipse", "cx", "cy", "rx", "ry"],
  RNSVGRect: ["rect", "x", "y", "width", "height", "rx", "ry"],
  RNSVGLine: ["line", "x1", "y1", "x2", "y2"],
  RNSVGDefs: ["defs"],
};

function paint(value: Paint): string {
  if (value === null || value === undefined) return "none";
  if (typeof value === "number") return colourOf(value) ?? "none";
  if (value.type === 0) return colourOf(value.payload) ?? "none";
  return value.type === 1 ? `url(#${value.brushRef})` : "currentColor";
}

/** Converts a drawing of react-native-svg to SVG for a browser. */
export function drawIcon({ name, props, children }: View): string {
  const [tag, ...own] = shapes[name] ?? ["g"];
  // The shape only sets the properties in `propList` itself. It inherits all others from its group.
  const given = (props.propList as string[] | undefined) ?? [];
  const attributes: Record<string, unknown> = {
    ...Object.fromEntries(own.map((attribute) => [attribute, props[attribute]])),
    fill: given.includes("fill") ? paint(props.fill as Paint) : undefined,
    stroke: given.includes("stroke") ? paint(props.stroke as Paint) : undefined,
    "stroke-width": props.strokeWidth,
    "stroke-linecap": ["butt", "round", "square"][props.strokeLinecap as number],
    "stroke-linejoin": ["miter", "round", "bevel"][props.strokeLinejoin as number],
    "stroke-dasharray": (props.strokeDasharray as string[] | undefined)?.join(" "),
    "fill-opacity": props.fillOpacity,
    transform: props.matrix && `matrix(${(props.matrix as number[]).join(" ")})`,
  };
  const written = Object.entries(attributes).filter(([, value]) => value !== undefined && value !== null);
  return `<${tag} ${written.map(([key, value]) => `${key}="${escaped(String(value))}"`).join(" ")}>${children.map(drawIcon).join("")}</${tag}>`;
}
