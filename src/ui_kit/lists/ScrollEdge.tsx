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
  /** Of what stands above, unless that is white. It is seen while the content is pulled down. */
  colorAbove?: string;
  /** Makes the view that scrolls, which tells the listener of it. */
  children: (onScroll: ScrollListener, isScrolled: boolean) => ReactNode;
}

/** What stands above is as white as what slides beneath it: a line parts them while something lies there. */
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

/** The content of a white page. */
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
