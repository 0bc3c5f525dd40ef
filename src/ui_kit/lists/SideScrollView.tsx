import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";

/**
 * What is scrolled sideways. A tap on an iPhone's status bar moves a page to its top as long as only one view in sight
 * asks for it, as they all do by themselves.
 */
export function SideScrollView(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return <ScrollView horizontal scrollsToTop={false} showsHorizontalScrollIndicator={false} {...props} />;
}
