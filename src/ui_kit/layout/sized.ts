import type { LayoutChangeEvent, LayoutRectangle } from "react-native";

/**
 * Returns an `onLayout` callback for a view's position and size. Ignores that a browser shrinks the views of covered
 * pages to nothing.
 */
export function sized(tell: (layout: LayoutRectangle) => void) {
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) tell(layout);
  };
}
