import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";

/**
 * A view that scrolls sideways. If it had `scrollsToTop`, a tap on an iPhone's status bar would no longer scroll the
 * page to its top.
 */
export function SideScrollView(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return <ScrollView horizontal scrollsToTop={false} showsHorizontalScrollIndicator={false} {...props} />;
}
