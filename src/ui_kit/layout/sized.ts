import type { LayoutChangeEvent, LayoutRectangle } from "react-native";

/**
 * An `onLayout` that tells where a view lies and how large it is. In a browser the views of a covered page
 * shrink to nothing; that isn't told, so that the page is as it was when it comes back.
 */
export function sized(tell: (layout: LayoutRectangle) => void) {
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) tell(layout);
  };
}
