import type { LayoutChangeEvent, LayoutRectangle } from "react-native";

/**
 * Returns an `onLayout` callback that passes on a view's position and size. Views without a width are ignored, because
 * a browser reports a size of 0 for the views of covered pages.
 */
export function sized(tell: (layout: LayoutRectangle) => void) {
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) tell(layout);
  };
}
