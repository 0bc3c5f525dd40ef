/*
 * Joins the page's scroll view and its anchors in both directions: scrolling updates the anchors,
 * and a selected tab animates the scroll view to its part.
 */
import { useRef, useState } from "react";
import { Animated, Easing, type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView } from "react-native";
import { SectionAnchors } from "./SectionAnchors";

const movement = { duration: 200, easing: Easing.bezier(0.25, 0.1, 0.25, 1), useNativeDriver: false };

/** Connects the anchors with the page's scroll view. */
export function useAnchoredScroll() {
  const scroller = useRef<ScrollView>(null);
  // A ref rather than state, so that scrolling doesn't render the page again.
  const offset = useRef(0);
  const running = useRef<Animated.CompositeAnimation>(undefined);
  const [anchors] = useState(() => new SectionAnchors());

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
    anchors.follow(offset.current);
  };
  const scrollTo = (tab: number) => {
    // Stopping an animation runs its callback, which calls `endMove`. This must happen before
    // `beginMove`, or the new move would be ended at once.
    running.current?.stop();
    const position = new Animated.Value(offset.current);
    // Each step of the animation jumps to its value without a native animation, so the duration
    // and easing are those of `movement`.
    position.addListener(({ value }) => scroller.current?.scrollTo({ y: value, animated: false }));
    anchors.beginMove();
    running.current = Animated.timing(position, { ...movement, toValue: anchors.offsetOf(tab) });
    running.current.start(() => anchors.endMove());
  };
  return { anchors, scrollTo, scrollerProps: { ref: scroller, onScroll, scrollEventThrottle: 16 } };
}
