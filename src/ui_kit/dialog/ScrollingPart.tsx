/*
 * Keeps the latest visible height, content height and scroll offset of a scroll view, each
 * reported by its own callback, and works out from them whether an arrow lies over the bottom
 * edge. The arrow lets touches through, so the text beneath it can still be dragged.
 */
import ChevronDown from "lucide-react-native/icons/chevron-down";
import { type ReactNode, useRef, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { sized } from "../layout/sized";
import { AppColors } from "../theme/AppColors";
import { gradient } from "../theme/gradient";
import { type Insets, padding } from "./DialogContent";

/**
 * The part of a dialog that scrolls if the screen is too small. An arrow at its bottom shows that more text follows.
 */
export function ScrollingPart({ space, children }: { space: Insets; children: ReactNode }) {
  const [hasMore, setHasMore] = useState(false);
  // Kept in a ref and changed in place, so a scroll event alone renders nothing; only a change of
  // `hasMore` does.
  const place = useRef({ height: 0, contentHeight: 0, offset: 0 }).current;
  const look = (change: Partial<typeof place>) => {
    Object.assign(place, change);
    // Stays false until the first layout gives a height. The bottom padding doesn't count as text:
    // with heights 300 and 500 and a padding of 25, the arrow shows at offset 0 (200 > 25) and is
    // gone at 180 (20 > 25 fails).
    setHasMore(place.height > 0 && place.contentHeight - place.height - place.offset > (space.bottom ?? 0));
  };
  return (
    <View style={styles.part}>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={padding(space)}
        scrollEventThrottle={32}
        onLayout={sized(({ height }) => look({ height }))}
        onContentSizeChange={(_, contentHeight) => look({ contentHeight })}
        onScroll={({ nativeEvent }) => look({ offset: nativeEvent.contentOffset.y })}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <View pointerEvents="none" style={styles.more}>
          <ChevronDown size={20} color={AppColors.textSecondary} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: { alignSelf: "stretch", flexShrink: 1 },
  scroll: { flexGrow: 0 },
  more: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: 56,
    alignItems: "center",
    justifyContent: "flex-end",
    paddingBottom: 2,
    ...gradient("linear-gradient(to bottom, rgba(255, 255, 255, 0), #FFFFFF 70%)"),
  },
});
