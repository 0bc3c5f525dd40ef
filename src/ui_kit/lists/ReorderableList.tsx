/*
 * Renders only some of the rows, each at an absolute position in a content view as high as all
 * rows together. The gestures of a row's handle go to one `RowDrag`, which holds the state of the
 * drag and scrolls the list. The rows observe it and slide to the places it gives them. `rows`
 * stays unchanged until the drop, when `onMove` must change it.
 */
import { observer } from "mobx-react-lite";
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from "react";
import {
  Animated,
  type GestureResponderHandlers,
  PanResponder,
  Platform,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { useScreen } from "../layout/screen";
import { sized } from "../layout/sized";
import { AppColors } from "../theme/AppColors";
import { RowDrag } from "./RowDrag";
import { useRowSlots } from "./useRowSlots";

interface ReorderableListProps<Row> {
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  rowHeight: number;
  /** Returns the content of a row, which must contain a `DragHandle`. */
  renderRow: (row: Row) => ReactNode;
  /** Must move the row at `from` to `to` in `rows`. */
  onMove: (from: number, to: number) => void;
}

/** A list whose rows the user can drag to other places. Rows also slide when `rows` changes its order. */
export const ReorderableList = observer(function ReorderableList<Row>(props: ReorderableListProps<Row>) {
  const { rows, keyOf, rowHeight, renderRow } = props;
  const screen = useScreen();
  const scroller = useRef<ScrollView>(null);
  const height = useRef(screen.height);
  // `drag` is created once, so its callbacks read the current props through this ref. `rowHeight`
  // is taken only at that time, and must stay the same.
  const latest = useRef(props);
  latest.current = props;
  const [drag] = useState(
    () =>
      new RowDrag({
        rowHeight,
        length: () => latest.current.rows.length,
        height: () => height.current,
        scrollTo: (y) => scroller.current?.scrollTo({ y, animated: false }),
        onMove: (from, to) => latest.current.onMove(from, to),
      }),
  );
  // Stops the chain of animation frames if the list disappears during a drag.
  useEffect(() => () => drag.letGo(), [drag]);
  const { places, scrollTo } = useRowSlots(rows.length, Math.ceil(screen.height / rowHeight));
  // The dragged row is always rendered, even when its old place is out of view.
  const shown = new Set(drag.from === undefined ? places : [...places, drag.from]);
  return (
    <ScrollView
      ref={scroller}
      scrollEnabled={drag.from === undefined}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        drag.scrolledTo(contentOffset.y);
        // The index of the first row in view: with rows of 60 points, an offset of 130 gives 2.
        scrollTo(Math.floor(contentOffset.y / rowHeight));
      }}
      onLayout={sized((list) => {
        height.current = list.height;
      })}
      contentContainerStyle={{ height: rows.length * rowHeight }}
    >
      {[...shown].map((index) => {
        const row = rows[index] as Row;
        // The key belongs to the row and not to its index, so a moved row keeps its view and
        // slides from its old position.
        return (
          <PlacedRow key={keyOf(row)} index={index} height={rowHeight} drag={drag}>
            {renderRow(row)}
          </PlacedRow>
        );
      })}
    </ScrollView>
  );
}) as <Row>(props: ReorderableListProps<Row>) => ReactNode;

interface PlacedRowProps {
  index: number;
  height: number;
  drag: RowDrag;
  children: ReactNode;
}

const SLIDING = { duration: 160, useNativeDriver: Platform.OS !== "web" };

const PlacedRow = observer(function PlacedRow({ index, height, drag, children }: PlacedRowProps) {
  const isDragged = drag.from === index;
  // If row 1 is dragged to place 2, row 2 gets place 1, so with a height of 60 its goal changes
  // from 120 to 60.
  const goal = drag.placeOf(index) * height;
  const top = useRef(new Animated.Value(goal)).current;
  useEffect(() => {
    // The finger moves the dragged row through `setValue`, and an animation would pull it away.
    // After the drop this effect runs again, and the row slides from there to its place.
    if (isDragged) return;
    const sliding = Animated.timing(top, { toValue: goal, ...SLIDING });
    sliding.start();
    return () => sliding.stop();
  }, [top, goal, isDragged]);

  // The responder is created once, but the row's index changes with each reordering.
  const place = useRef(index);
  place.current = index;
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // Otherwise the scrolling view could take over the gesture in the middle of a drag.
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => drag.take(place.current, (at) => top.setValue(at)),
      onPanResponderMove: (_, { dy }) => drag.move(dy),
      onPanResponderRelease: () => drag.putDown(),
      onPanResponderTerminate: () => drag.letGo(),
    }),
  );
  return (
    <Animated.View style={[styles.row, { height, transform: [{ translateY: top }] }, isDragged && styles.dragged]}>
      <Handlers.Provider value={panHandlers}>{children}</Handlers.Provider>
    </Animated.View>
  );
});

/**
 * Brings the gestures of a `PlacedRow` to the `DragHandle` somewhere in its content, so that
 * touches elsewhere on the row don't drag it.
 */
const Handlers = createContext<GestureResponderHandlers>({});

/** The part of a row in a `ReorderableList` by which the user can drag it. */
export function DragHandle({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return (
    <View {...useContext(Handlers)} accessible aria-label="拖动" style={[style, styles.handle]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: "absolute", top: 0, left: 0, right: 0, backgroundColor: AppColors.white },
  dragged: { zIndex: 1, boxShadow: "0 2px 12px rgba(0, 0, 0, 0.16)" },
  /** Without this, a browser would scroll the page or select texts during the drag. */
  handle: { touchAction: "none", userSelect: "none", cursor: "grab" } as object,
});
