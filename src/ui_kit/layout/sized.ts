import type { LayoutChangeEvent, LayoutRectangle } from "react-native";

/**
 * Returns an `onLayout` callback that calls `tell` with the view's position and size. In a browser, views shrink to
 * nothing when their page is covered. This is ignored, so that the page is unchanged when it comes back.
 */
export function sized(tell: (layout: LayoutRectangle) => void) {
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) tell(layout);
  };
}
