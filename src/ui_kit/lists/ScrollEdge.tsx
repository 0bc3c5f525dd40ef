import { type ReactNode, useState } from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from "react-native";
import { AppColors } from "../theme/AppColors";

type ScrollListener = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

export interface ScrollEdgeProps {
  /** The colour of the view above, if it isn't white. Also shown while the content is pulled down. */
  colorAbove?: string;
  /** Returns the scrolling view, which must call `onScroll`. */
  children: (onScroll: ScrollListener, isScrolled: boolean) => ReactNode;
}

/** Shows a line at the top once the content is scrolled, because the bar above and the content are both white. */
export function ScrollEdge({ colorAbove, children }: ScrollEdgeProps) {
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <View style={styles.area}>
      {colorAbove && <View style={[styles.behindTop, { backgroundColor: colorAbove }]} />}
      {children(({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0), isScrolled)}
      {isScrolled && !colorAbove && <View style={styles.edge} />}
    </View>
  );
}

/** A scrolling view for the content of a white page, with the line of `ScrollEdge`. */
export function EdgedScrollView(props: ScrollViewProps) {
  return (
    <ScrollEdge>{(onScroll) => <ScrollView onScroll={onScroll} scrollEventThrottle={50} {...props} />}</ScrollEdge>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  behindTop: { position: "absolute", top: 0, left: 0, right: 0, height: "50%" },
  edge: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: AppColors.divider,
    pointerEvents: "none",
  },
});
