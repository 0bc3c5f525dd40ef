import { type ReactNode, useEffect, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Pager } from "./Pager";

interface CarouselProps {
  count: number;
  renderPage: (index: number) => ReactNode;
  /** In milliseconds. The time until the next page appears by itself. With 0, only the user turns the pages. */
  interval?: number;
  /** Renders the indicator for the index of the visible page. By default, a row of dots. */
  indicator?: (index: number) => ReactNode;
  /** Must include a height or an aspect ratio. */
  style: StyleProp<ViewStyle>;
}

/** Shows pages one after the other in an endless loop. A single page doesn't move. */
export function Carousel({ count, renderPage, interval = 15_000, indicator, style }: CarouselProps) {
  const [turned, setIndex] = useState(0);
  // After a reload there may be fewer pages, so `turned` may be too large.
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

/** A dot for each page, longer for the visible one. */
export function PageDots({ count, index, color = "#8C8C8C", otherColor = "#EEEEEE", style }: PageDotsProps) {
  return (
    <View pointerEvents="none" style={[styles.row, style]}>
      {Array.from({ length: count }, (_, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: dots are identified by their index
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
