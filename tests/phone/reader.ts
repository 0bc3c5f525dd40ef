import { isHidden, isText, textOf, type View } from "./View";

/** Returns everything at which a screen reader stops among these views, with its name, role and state. */
export function readableIn(views: View[], system: "android" | "ios"): string[] {
  const isOnIos = system === "ios";
  const isExcluded = ({ props }: View) =>
    isOnIos ? props.accessibilityElementsHidden : props.importantForAccessibility === "no-hide-descendants";
  const open = views.filter((view) => !isHidden(view) && !isExcluded(view));
  // Only the page on top is read. On iPhones, a modal view hides everything beside it.
  const above = open.findLast(({ name, props }) => name === "RNSScreen" || (isOnIos && props.accessibilityViewIsModal));
  return (above ? [above] : open).flatMap((view) =>
    isStop(view, isOnIos) ? [describe(view)] : readableIn(view.children, system),
  );
}

const isStop = (view: View, isOnIos: boolean) =>
  view.props.accessible || (isText(view) && isReadAsText(view, isOnIos)) || /Activity|ProgressBar/.test(view.name);

/** Android skips empty texts by itself. An iPhone only skips texts that the app has excluded. */
const isReadAsText = (view: View, isOnIos: boolean) =>
  isOnIos ? view.props.accessible !== false : textOf(view) !== "";

/** Returns the view's label, the placeholder of an input, or else the texts in the view. */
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
