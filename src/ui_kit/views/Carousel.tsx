import { type ReactNode, useEffect, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Pager } from "./Pager";

interface CarouselProps {
  count: number;
  renderPage: (index: number) => ReactNode;
  /** Milliseconds until the next page comes by itself; 0 leaves that to the finger. */
  interval?: number;
  /** In place of the usual dots, for the page in view. */
  indicator?: (index: number) => ReactNode;
  /** Its height or its shape. */
  style: StyleProp<ViewStyle>;
}

/** Pages that follow each other without end. A single one stands still. */
export function Carousel({ count, renderPage, interval = 15_000, indicator, style }: CarouselProps) {
  const [turned, setIndex] = useState(0);
  // There may be fewer of them after they were loaded anew.
  const index = turned % Math.max(count, 1);
  useEffect(() => {
    if (count < 2 || interval === 0) return;
    const timer = setTimeout(() => setIndex((index + 1) % count), interval);
    return () => clearTimeout(timer);
  }, [count, index, interval]);
  return (
    <View style={style}>
      <Pager count={count} index={index} onIndexChange={setIndex} renderPage={renderPage} loops style={styles.pages} />
      {count > 1 && (indicator?.(index) ?? <PageDots count={count} index={index} style={styles.dots} />)}
    </View>
  );
}

interface PageDotsProps {
  count: number;
  index: number;
  color?: string;
  otherColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** Tells which of the pages is in view. */
export function PageDots({ count, index, color = "#8C8C8C", otherColor = "#EEEEEE", style }: PageDotsProps) {
  return (
    <View pointerEvents="none" style={[styles.row, style]}>
      {Array.from({ length: count }, (_, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is known by its place
          key={at}
          style={[styles.dot, at === index ? { width: 16, backgroundColor: color } : { backgroundColor: otherColor }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1 },
  dots: { position: "absolute", bottom: 10, alignSelf: "center" },
  row: { flexDirection: "row", justifyContent: "center", gap: 6 },
  dot: { width: 4, height: 4, borderRadius: 4 },
});
