import type { Display } from "./Display";
import { type Box, isHidden, isText, type View } from "./View";

/** In points. How much Yoga's rounding can change a size. */
const ROUNDING = 2.5;

/**
 * Finds two layout faults that only phones show, because browsers have other rules: a background that doesn't cover its
 * parent, and a view with an `aspectRatio` that is narrower than it should be.
 */
export function misplaced(display: Display): string[] {
  const faultsIn = (parent: View): string[] =>
    isHidden(parent) || isText(parent)
      ? []
      : parent.children.flatMap((view) => [...faultsOf(display, view, parent), ...faultsIn(view)]);
  return display.views.flatMap(faultsIn);
}

function faultsOf(display: Display, view: View, parent: View): string[] {
  const [box, place] = [display.boxOf(view), display.boxOf(parent)];
  if (!box || !place) return [];
  const { aspectRatio, width, height } = view.props;
  const faults: string[] = [];
  if (isBackground(view) && (isOther(box.width, place.width) || isOther(box.height, place.height)))
    faults.push(`${nameOf(view)} covers ${sizeOf(box)} of ${sizeOf(place)}`);
  if (aspectRatio && width === undefined && height === undefined && isStretched(parent)) {
    const room = place.width - atSides(parent, "padding") - atSides(view, "margin");
    if (room - box.width > ROUNDING)
      faults.push(`${nameOf(view)} is ${Math.round(box.width)} of ${Math.round(room)} wide`);
  }
  return faults;
}

/** Returns the sum of a view's left and right margin, or of its left and right padding. */
function atSides({ props }: View, kind: "margin" | "padding"): number {
  const both = props[`${kind}Horizontal`] ?? props[kind] ?? 0;
  return Number(props[`${kind}Left`] ?? both) + Number(props[`${kind}Right`] ?? both);
}

const isOther = (one: number, other: number) => Math.abs(one - other) > ROUNDING;
const sizeOf = ({ width, height }: Box) => `${Math.round(width)}x${Math.round(height)}`;
const isStretched = ({ props }: View) => props.flexDirection !== "row" && !props.alignItems;

/** Whether a view is meant to cover its parent, like pictures with all edges at 0, even if they turn out smaller. */
function isBackground({ name, props }: View): boolean {
  const isWhole = props.width === "100%" && props.height === "100%";
  const isSpread = ["left", "top", "right", "bottom"].every((edge) => props[edge] === 0);
  return props.position === "absolute" && (isWhole || (isSpread && /Image/.test(name)));
}

/** Returns the file name of the view's picture, or the name of the native view. */
function nameOf({ name, props }: View): string {
  return /images\/([\w.]+)/.exec(JSON.stringify(props.src ?? props.source ?? ""))?.[1] ?? name;
}
