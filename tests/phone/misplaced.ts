import type { Phone } from "./Phone";
import { type Box, isHidden, isText, type View } from "./View";

/** Yoga rounds to the points of a screen. */
const ROUNDING = 2.5;

/**
 * What lies on the screen as it would not in a browser, whose rules differ: a background that doesn't cover what it
 * lies in, and a shape that is narrower than its place.
 */
export function misplaced(phone: Phone): string[] {
  const faultsIn = (parent: View): string[] =>
    isHidden(parent) || isText(parent)
      ? []
      : parent.children.flatMap((view) => [...faultsOf(phone, view, parent), ...faultsIn(view)]);
  return phone.views.flatMap(faultsIn);
}

function faultsOf(phone: Phone, view: View, parent: View): string[] {
  const [box, place] = [phone.boxOf(view), phone.boxOf(parent)];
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

/** It is meant to be as large as what it lies in. */
function isBackground({ props: { position, width, height } }: View): boolean {
  return position === "absolute" && width === "100%" && height === "100%";
}

/** Its picture, if it has one. */
function nameOf({ name, props }: View): string {
  return /images\/([\w.]+)/.exec(JSON.stringify(props.src ?? props.source ?? ""))?.[1] ?? name;
}
