import type { Display } from "./Display";
import { type Box, isHidden, isText, type View } from "./View";

/** Yoga rounds to the points of a screen. */
const ROUNDING = 2.5;

/**
 * What lies on the screen as it would not in a browser, whose rules differ: a background that doesn't cover what it
 * lies in, and a shape that is narrower than its place.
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
    const { marginHorizontal = 0, marginLeft = marginHorizontal, marginRight = marginHorizontal } = view.props;
    const room = place.width - Number(marginLeft) - Number(marginRight);
    if (room - box.width > ROUNDING)
      faults.push(`${nameOf(view)} is ${Math.round(box.width)} of ${Math.round(room)} wide`);
  }
  return faults;
}

const isOther = (one: number, other: number) => Math.abs(one - other) > ROUNDING;
const sizeOf = ({ width, height }: Box) => `${Math.round(width)}x${Math.round(height)}`;
const isStretched = ({ props }: View) => props.flexDirection !== "row" && !props.alignItems;

/** It is meant to be as large as what it lies in. A picture brings a size of its own, which holds against its edges. */
function isBackground({ name, props }: View): boolean {
  const isWhole = props.width === "100%" && props.height === "100%";
  const isSpread = ["left", "top", "right", "bottom"].every((edge) => props[edge] === 0);
  return props.position === "absolute" && (isWhole || (isSpread && /Image/.test(name)));
}

/** Its picture, if it has one. */
function nameOf({ name, props }: View): string {
  return /images\/([\w.]+)/.exec(JSON.stringify(props.src ?? props.source ?? ""))?.[1] ?? name;
}
