import { isHidden, isText, textOf, type View } from "./View";

/** What a screen reader finds among these views: all that it stops at, by name, role and state. */
export function readableIn(views: View[], system: "android" | "ios"): string[] {
  const isOnIos = system === "ios";
  const isKept = ({ props }: View) =>
    isOnIos ? props.accessibilityElementsHidden : props.importantForAccessibility === "no-hide-descendants";
  const open = views.filter((view) => !isHidden(view) && !isKept(view));
  // Of several pages the one on top counts, and on iPhones a view that is modal instead of all beside it.
  const above = open.findLast(({ name, props }) => name === "RNSScreen" || (isOnIos && props.accessibilityViewIsModal));
  return (above ? [above] : open).flatMap((view) =>
    isStop(view, isOnIos) ? [describe(view)] : readableIn(view.children, system),
  );
}

const isStop = (view: View, isOnIos: boolean) =>
  view.props.accessible || (isText(view) && isReadAsText(view, isOnIos)) || /Activity|ProgressBar/.test(view.name);

/** Android passes over a text without letters by itself, an iPhone only over one that the app has taken out. */
const isReadAsText = (view: View, isOnIos: boolean) =>
  isOnIos ? view.props.accessible !== false : textOf(view) !== "";

/** Without a name of its own a view is called by the texts in it, and an input by its placeholder. */
export function nameOf(view: View): string {
  const { placeholder, accessibilityLabel: label = placeholder } = view.props;
  if (typeof label === "string") return label;
  return isText(view) ? textOf(view) : view.children.map(nameOf).filter(Boolean).join(" ");
}

function describe(view: View): string {
  const { role, accessibilityRole, accessibilityState = {}, accessibilityActions = [] } = view.props;
  const states = Object.entries(accessibilityState as object).flatMap(([state, isSo]) => (isSo ? [state] : []));
  const actions = (accessibilityActions as { name: string }[]).map(({ name }) => name);
  return [nameOf(view), role ?? accessibilityRole, ...states, ...actions].filter(Boolean).join(", ");
}
