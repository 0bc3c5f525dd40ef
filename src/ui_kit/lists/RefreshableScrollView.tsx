/*
 * Passes the pull-to-refresh control that `Refreshable` builds into a plain `ScrollView`, and
 * turns scrolling off while `scrollHold` is held.
 */
import { observer } from "mobx-react-lite";
import type { Ref } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { Refreshable, type RefreshableProps } from "./Refreshable";
import { scrollHold } from "./scrollHold";

interface RefreshableScrollViewProps extends Omit<ScrollViewProps, "refreshControl"> {
  onRefresh: RefreshableProps["onRefresh"];
  barOver?: RefreshableProps["barOver"];
  ref?: Ref<ScrollView>;
}

/** The scrolling content of a page, which the user can refresh by pulling it down. */
export const RefreshableScrollView = observer(function RefreshableScrollView({
  onRefresh,
  barOver,
  ...others
}: RefreshableScrollViewProps) {
  // Read here and not in the callback below, because `Refreshable` calls that callback in its own
  // render, where this component's `observer` wouldn't notice the read.
  const scrollEnabled = !scrollHold.isHeld;
  return (
    <Refreshable onRefresh={onRefresh} barOver={barOver}>
      {(control) => (
        <ScrollView
          refreshControl={control}
          showsVerticalScrollIndicator={false}
          scrollEnabled={scrollEnabled}
          {...others}
        />
      )}
    </Refreshable>
  );
});
