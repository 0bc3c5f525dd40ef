import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { Refreshable, type RefreshableProps } from "./Refreshable";

export interface RefreshableScrollViewProps extends Omit<ScrollViewProps, "refreshControl"> {
  onRefresh: RefreshableProps["onRefresh"];
  ref?: Ref<ScrollView>;
}

/** A page's scrolled content that can be pulled down to load it anew. */
export function RefreshableScrollView({ onRefresh, ...others }: RefreshableScrollViewProps) {
  return (
    <Refreshable onRefresh={onRefresh}>
      {(control) => <ScrollView refreshControl={control} showsVerticalScrollIndicator={false} {...others} />}
    </Refreshable>
  );
}
