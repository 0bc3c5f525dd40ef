/** One view of the app, as React Native hands it to the phone. */
export interface View {
  tag: number;
  /** The native view's name, such as `RCTText`. */
  name: string;
  props: ViewProps;
  /** By which React finds its own side of the view. */
  handle: unknown;
  children: View[];
}

/** What layout, drawing and fingers read by name; styles are among them. */
export interface ViewProps {
  [name: string]: unknown;
  display?: string;
  overflow?: string;
  pointerEvents?: string;
  zIndex?: number;
  text?: string;
  fontSize?: number;
  lineHeight?: number;
  letterSpacing?: number;
  fontFamily?: string;
  fontWeight?: string | number;
  numberOfLines?: number;
}

/** Where a view lies: within its parent, and on the screen. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

/** A page that is made ahead of its opening has an `activityState` of 0: a phone shows it to nobody. */
export const isHidden = ({ props }: View) => props.display === "none" || props.activityState === 0;
export const isText = ({ name }: View) => name === "RCTText";
export const isInput = ({ name }: View) => /TextInput/.test(name);
export const isScrollView = ({ name }: View) => /ScrollView$/.test(name);
/** These have no place of their own: the first lies inside a text, the second is drawn by a pull. */
export const isWithoutBox = ({ name }: View) => name === "RCTRawText" || name === "RCTRefreshControl";

/** All views in sight for which this holds, from the back to the front. */
export function findViews(views: readonly View[], holds: (view: View) => boolean): View[] {
  return views.flatMap((view) => {
    if (isHidden(view)) return [];
    const inside = findViews(view.children, holds);
    return holds(view) ? [view, ...inside] : inside;
  });
}

/** What a view says. */
export function textOf(view: View): string {
  if (view.name === "RCTRawText") return view.props.text ?? "";
  return isHidden(view) ? "" : view.children.map(textOf).join("");
}
