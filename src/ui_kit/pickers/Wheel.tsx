import { type RefObject, useEffect, useRef, useState } from "react";
import {
  type GestureResponderEvent,
  PanResponder,
  Platform,
  ScrollView,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

const ROW_HEIGHT = 40;
const VISIBLE_ROWS = 5;
/** In milliseconds. A wheel that hasn't moved for this long has stopped. */
const REST = 120;
/** In milliseconds. How long a wheel keeps its speed after the user has released the mouse. */
const MOMENTUM = 180;

interface WheelProps {
  /** The text for screen readers that says what the wheel selects. */
  label: string;
  rows: string[];
  chosen: number;
  /** Called with the row in the middle while the wheel turns. */
  onPass: (row: number) => void;
  /** Called with the row in the middle when the wheel has stopped. */
  onChoose: (row: number) => void;
}

/** A column of rows that the user turns with a finger or the mouse. The row in the middle is selected. */
export function Wheel({ label, rows, chosen, onPass, onChoose }: WheelProps) {
  const scroller = useRef<ScrollView>(null);
  const rowAt = (offset: number) => Math.max(0, Math.min(rows.length - 1, nearestRow(offset)));
  const turning = useTurning(scroller, chosen * ROW_HEIGHT, (offset) => onChoose(rowAt(offset)));
  const turnTo = (row: number, animated: boolean) => scroller.current?.scrollTo({ y: row * ROW_HEIGHT, animated });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows need another position, even if `chosen` is the same
  useEffect(() => turnTo(chosen, false), [chosen, rows.join()]);

  return (
    <View style={styles.wheel} {...turning.mouse}>
      <ScrollView
        ref={scroller}
        role="radiogroup"
        aria-label={label}
        showsVerticalScrollIndicator={false}
        contentOffset={{ x: 0, y: chosen * ROW_HEIGHT }}
        contentContainerStyle={styles.rows}
        snapToInterval={ROW_HEIGHT}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent: { contentOffset } }) => {
          turning.moved(contentOffset.y);
          onPass(rowAt(contentOffset.y));
        }}
        style={turning.isDragged ? undefined : snapsInBrowser}
        {...turning.finger}
      >
        {rows.map((text, row) => (
          <Touchable
            // biome-ignore lint/suspicious/noArrayIndexKey: two regions may have the same name
            key={`${row} ${text}`}
            accessibilityRole="radio"
            aria-checked={row === chosen}
            // A browser also reports a click at the end of a drag. This click must not select another row.
            onPress={turning.isDragged ? undefined : () => turnTo(row, true)}
            style={[styles.row, snapPointInBrowser]}
          >
            <Label size={textSize(text)} color={AppColors.textTitle} numberOfLines={1}>
              {text}
            </Label>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

/** Calls `onRest` when the wheel has stopped, and lets the user drag the wheel with a mouse. */
function useTurning(scroller: RefObject<ScrollView | null>, start: number, onRest: (offset: number) => void) {
  const [isDragged, setIsDragged] = useState(false);
  const now = useRef({ offset: start, dragStart: 0, movedAt: 0, isHeld: false, onRest });
  now.current.onRest = onRest;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const [waitForRest] = useState(() => () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (now.current.isHeld) return;
      setIsDragged(false);
      now.current.onRest(now.current.offset);
    }, REST);
  });

  const hold = () => {
    now.current.isHeld = true;
  };
  const letGo = () => {
    now.current.isHeld = false;
    waitForRest();
  };

  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: isMouse,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        now.current.dragStart = now.current.offset;
        hold();
        setIsDragged(true);
      },
      onPanResponderMove(_, { dy }) {
        now.current.movedAt = Date.now();
        scroller.current?.scrollTo({ y: now.current.dragStart - dy, animated: false });
      },
      onPanResponderRelease(_, { dy, vy }) {
        const { dragStart, movedAt } = now.current;
        const runsOn = Date.now() - movedAt < REST ? vy * MOMENTUM : 0;
        scroller.current?.scrollTo({ y: nearestRow(dragStart - dy - runsOn) * ROW_HEIGHT, animated: true });
        letGo();
      },
    }),
  );

  return {
    isDragged,
    mouse: responder.panHandlers,
    finger:
      Platform.OS === "web"
        ? { onTouchStart: hold, onTouchEnd: letGo, onTouchCancel: letGo }
        : { onScrollBeginDrag: hold, onScrollEndDrag: letGo },
    moved(offset: number) {
      now.current.offset = offset;
      waitForRest();
    },
  };
}

const nearestRow = (offset: number) => Math.round(offset / ROW_HEIGHT);

function isMouse({ nativeEvent }: GestureResponderEvent): boolean {
  return Platform.OS === "web" && (nativeEvent as { type?: string }).type === "mousemove";
}

/** Returns a smaller font size for long names, which must fit into a third of the screen. */
function textSize(text: string): number {
  if (text.length <= 7) return 15;
  return text.length <= 9 ? 13 : 10;
}

const browserStyle = (style: object): ViewStyle | undefined => (Platform.OS === "web" ? style : undefined);
const snapsInBrowser = browserStyle({ scrollSnapType: "y mandatory" });
const snapPointInBrowser = browserStyle({ scrollSnapAlign: "center" });

const styles = StyleSheet.create({
  wheel: { flex: 1, userSelect: "none", height: VISIBLE_ROWS * ROW_HEIGHT },
  rows: { paddingVertical: ((VISIBLE_ROWS - 1) / 2) * ROW_HEIGHT },
  row: { height: ROW_HEIGHT, alignItems: "center", justifyContent: "center", paddingHorizontal: 4 },
});
