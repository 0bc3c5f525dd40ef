import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";

/**
 * A view that scrolls sideways. A tap on an iPhone's status bar scrolls the page to its top only if no other visible
 * view has `scrollsToTop`, which is true by default.
 */
export function SideScrollView(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return <ScrollView horizontal scrollsToTop={false} showsHorizontalScrollIndicator={false} {...props} />;
}
