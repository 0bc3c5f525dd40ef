/** A view of the app, as React Native passes it to the phone. */
export interface View {
  tag: number;
  /** The native view's name, such as `RCTText`. */
  name: string;
  props: ViewProps;
  /** React's own object for the view. React gets it back with each event of the view. */
  handle: unknown;
  children: View[];
}

/** A view's properties, including its styles. Those that the simulated phone reads have types. */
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
  placeholder?: string;
  multiline?: boolean;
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

/** A page that is prepared before it opens has an `activityState` of 0, and isn't shown. */
export const isHidden = ({ props }: View) => props.display === "none" || props.activityState === 0;
export const isText = ({ name }: View) => name === "RCTText";
export const isInput = ({ name }: View) => /TextInput/.test(name);
export const isScrollView = ({ name }: View) => /ScrollView$/.test(name);
/** Raw text and refresh controls have no place of their own in the layout. */
export const isWithoutBox = ({ name }: View) => name === "RCTRawText" || name === "RCTRefreshControl";

/** Returns the shown views that `holds` selects, from the back to the front. */
export function findViews(views: readonly View[], holds: (view: View) => boolean): View[] {
  return views.flatMap((view) => {
    if (isHidden(view)) return [];
    const inside = findViews(view.children, holds);
    return holds(view) ? [view, ...inside] : inside;
  });
}

export function textOf(view: View): string {
  if (view.name === "RCTRawText") return view.props.text ?? "";
  return isHidden(view) ? "" : view.children.map(textOf).join("");
}
