import { type ReactNode, useEffect, useRef, useState } from "react";
import {
  Animated,
  Easing,
  PanResponder,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { sized } from "../layout/sized";

interface PagerProps {
  count: number;
  /** The page in view. */
  index: number;
  onIndexChange: (index: number) => void;
  renderPage: (index: number) => ReactNode;
  /** Whether the first page follows after the last. */
  loops?: boolean;
  /** The fraction of the width that a page takes. Below 1, its neighbours are partly visible and a little smaller. */
  pageWidth?: number;
  /** Must include a height, because the pager doesn't adapt to the height of its pages. */
  style: StyleProp<ViewStyle>;
}

/** In points per millisecond. A faster swipe turns the page, however short it is. */
const FLICK = 0.3;

/** Shows pages side by side, turned by a swipe or a new `index`. Only the visible page and its neighbours exist. */
export function Pager(props: PagerProps) {
  const { count, index, renderPage, loops = false, pageWidth = 1, style } = props;
  const [width, setWidth] = useState(0);
  const [isDragged, setIsDragged] = useState(false);
  // The place of the visible page. In a loop the places go on counting: the second of three pages is at 1, 4, 7 and so
  // on.
  const [place, setPlace] = useState(index);
  const position = useRef(new Animated.Value(index)).current;
  const pageAt = (at: number) => ((at % count) + count) % count;
  const step = width * pageWidth;

  const turnTo = (next: number) => {
    const way = next - place;
    // The animation skips the pages between the old and the new one.
    if (Math.abs(way) > 1) position.setValue(next - Math.sign(way));
    setPlace(next);
    Animated.timing(position, {
      toValue: next,
      duration: 250,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== "web",
    }).start();
    if (pageAt(next) !== index) props.onIndexChange(pageAt(next));
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another index turns the pages
  useEffect(() => {
    // While the user is swiping, the end of the swipe decides on the page.
    if (isDragged) return;
    const forward = pageAt(index - place);
    const way = loops ? (forward <= count / 2 ? forward : forward - count) : index - place;
    if (way !== 0) turnTo(place + way);
  }, [index]);

  const within = (at: number, margin = 0) => (loops ? at : Math.min(Math.max(at, -margin), count - 1 + margin));
  const drag = {
    move: (dx: number) => position.setValue(within(place - dx / step, 0.15)),
    release(dx: number, speed: number) {
      setIsDragged(false);
      const isTurned = Math.abs(speed) > FLICK ? speed * dx > 0 : Math.abs(dx) > step / 2;
      turnTo(within(isTurned ? place - Math.sign(dx) : place));
    },
  };
  const latestDrag = useRef(drag);
  latestDrag.current = drag;
  const responder = useRef(
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > 1.5 * Math.abs(dy),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => setIsDragged(true),
      onPanResponderMove: (_, { dx }) => latestDrag.current.move(dx),
      onPanResponderRelease: (_, { dx, vx }) => latestDrag.current.release(dx, vx),
      onPanResponderTerminate: () => latestDrag.current.release(0, 0),
    }),
  ).current;

  const hasNeighbours = width > 0 && count > 1;
  const places = [place - 1, place, place + 1].filter(
    (at) => at === place || (hasNeighbours && (loops || within(at) === at)),
  );
  return (
    <View
      {...(count > 1 && responder.panHandlers)}
      onLayout={sized((pager) => setWidth(pager.width))}
      style={[styles.pager, style]}
    >
      <Animated.View
        // A swipe must not press a button on the page.
        pointerEvents={isDragged ? "none" : "auto"}
        style={[StyleSheet.absoluteFill, { transform: [{ translateX: Animated.multiply(position, -step) }] }]}
      >
        {(count > 0 ? places : []).map((at) => (
          <Animated.View
            key={at}
            aria-hidden={at !== place}
            style={[
              styles.page,
              width > 0 ? { left: at * step + (width - step) / 2, width: step } : inTheMiddle(pageWidth),
              pageWidth < 1 && { transform: [{ scale: smallerAside(position, at) }] },
            ]}
          >
            {renderPage(pageAt(at))}
          </Animated.View>
        ))}
      </Animated.View>
    </View>
  );
}

/** Returns the position of the visible page until the pager's width is known. */
function inTheMiddle(pageWidth: number) {
  return { left: `${50 * (1 - pageWidth)}%`, width: `${100 * pageWidth}%` } as const;
}

function smallerAside(position: Animated.Value, at: number) {
  return position.interpolate({ inputRange: [at - 1, at, at + 1], outputRange: [0.96, 1, 0.96], extrapolate: "clamp" });
}

const styles = StyleSheet.create({
  // Vertical swipes scroll the page around the pager. A browser needs `touchAction` for that.
  pager: { overflow: "hidden", ...({ touchAction: "pan-y" } as object) },
  page: { position: "absolute", top: 0, bottom: 0 },
});
