import type { ViewProps } from "./View";

/** Converts a colour for CSS. React Native passes it as a number: alpha, red, green, blue. */
export function colourOf(value: unknown): string | undefined {
  if (typeof value !== "number") return undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((shift) => (value >>> shift) & 255);
  return `rgb(${red} ${green} ${blue} / ${(Number(alpha) / 255).toFixed(3)})`;
}

export const escaped = (text: string) =>
  text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");

const length = (value: unknown) => (typeof value === "number" ? `${value}px` : String(value));

type Declarations = [name: string, value: unknown][];

function borders(props: ViewProps): Declarations {
  const sides = ["Top", "Right", "Bottom", "Left"].flatMap((side): Declarations => {
    const width = props[`border${side}Width`] ?? props.borderWidth;
    const colour = colourOf(props[`border${side}Color`] ?? props.borderColor) ?? "black";
    return width ? [[`border-${side.toLowerCase()}`, `${width}px ${props.borderStyle ?? "solid"} ${colour}`]] : [];
  });
  const corners = ["TopLeft", "TopRight", "BottomLeft", "BottomRight"].flatMap((corner): Declarations => {
    const radius = props[`border${corner}Radius`] ?? props.borderRadius;
    const name = corner.replace(/(.)([A-Z])/, "$1-$2").toLowerCase();
    return radius ? [[`border-${name}-radius`, length(radius)]] : [];
  });
  return [...sides, ...corners];
}

interface Gradient {
  direction?: { type: string; value: number | string };
  colorStops: { color: number; position?: string }[];
}

function gradient({ direction, colorStops }: Gradient): string {
  const way = direction?.type === "angle" ? `${direction.value}deg` : (direction?.value ?? "to bottom");
  const stops = colorStops.map(({ color, position = "" }) => `${colourOf(color)} ${position ?? ""}`);
  return `linear-gradient(${[way, ...stops].join(",")})`;
}

interface Shadow {
  inset?: boolean;
  offsetX: number;
  offsetY: number;
  blurRadius?: number;
  spreadDistance?: number;
  color: number;
}

function shadow({ inset, offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color }: Shadow): string {
  const sizes = [offsetX, offsetY, blurRadius, spreadDistance].map((size) => `${size}px`).join(" ");
  return `${inset ? "inset " : ""}${sizes} ${colourOf(color)}`;
}

function transform(steps: unknown[]): string {
  if (typeof steps[0] === "number") return steps.length === 16 ? `matrix3d(${steps.join()})` : "";
  const written = steps.flatMap((step) => Object.entries(step as object));
  return written.map(([name, value]) => `${name}(${/^translate/.test(name) ? length(value) : value})`).join(" ");
}

/** Returns the CSS of a view, without its place and size. */
export function looksOf(props: ViewProps): string {
  const { experimental_backgroundImage: images, boxShadow, transform: steps, transformOrigin: origin } = props;
  const declarations: Declarations = [
    ["background-color", colourOf(props.backgroundColor)],
    ["opacity", props.opacity],
    ["z-index", props.zIndex],
    ["background-image", Array.isArray(images) && images.length > 0 ? images.map(gradient).join() : undefined],
    ["box-shadow", Array.isArray(boxShadow) ? boxShadow.map(shadow).join() : undefined],
    ["transform", Array.isArray(steps) ? transform(steps) : undefined],
    ["transform-origin", Array.isArray(origin) ? origin.map(length).join(" ") : undefined],
    ...borders(props),
  ];
  return css(declarations);
}

export function css(declarations: Declarations): string {
  const given = declarations.filter(([, value]) => value !== undefined && value !== null && value !== "");
  return given.map(([name, value]) => `${name}:${value};`).join("");
}
