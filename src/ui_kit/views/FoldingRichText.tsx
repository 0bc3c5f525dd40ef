/*
 * Folds a text to two lines and lets a tap, a sideways swipe or an arrow open it. An invisible
 * copy limited to two lines gives the folded height, and the visible label gives the whole height.
 * Comparing the two decides whether there is anything to fold; if not, the tap, the swipe and the
 * arrow are all left out.
 */
import { type ReactNode, useRef, useState } from "react";
import { Easing, PanResponder, StyleSheet, View } from "react-native";
import { sized } from "../layout/sized";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";
import { type Movement, SlidingBox } from "./SlidingBox";
import { Touchable } from "./Touchable";
import { TurningArrow } from "./TurningArrow";

const LINES = 2;
/** The likely height of two lines, until they have been measured. */
const LIKELY = 36;
const movement: Movement = { duration: 300, easing: Easing.bezier(0.645, 0.045, 0.355, 1) };

/** A text, perhaps of several labels. Only its first two lines are visible until the user opens it. */
export function FoldingRichText({ children }: { children: ReactNode }) {
  const [isExpanded, setIsExpanded] = useState(false);
  // Undefined until the ruler has been laid out. Setting it also removes the ruler, so this height
  // is measured once.
  const [foldedHeight, setFoldedHeight] = useState<number>();
  // While this is 0, `LIKELY` stands in as the shut height.
  const [wholeHeight, setWholeHeight] = useState(0);
  // Created on the first render and then kept, so its handlers must not read `isExpanded`: they
  // would see the first value for ever. The setter is safe to use because it never changes.
  const swipe = useRef(
    PanResponder.create({
      // Leaves taps to the `Touchable` and vertical moves to a scrolling parent. A move of 12
      // across and 5 down is taken, one of 12 across and 20 down isn't.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy),
      // A swipe to the right opens the text, one to the left shuts it. A finger that rests before
      // it lifts changes nothing.
      onPanResponderRelease: (_, { vx }) => vx !== 0 && setIsExpanded(vx > 0),
    }),
  ).current;
  const toggle = () => setIsExpanded(!isExpanded);
  // The extra 1 absorbs rounding in the two measurements: with a folded height of 36, a whole
  // height of 36.5 counts as short and 54 as long.
  const isLong = foldedHeight !== undefined && wholeHeight > foldedHeight + 1;
  return (
    <View>
      {foldedHeight === undefined && (
        <Label
          aria-hidden
          numberOfLines={LINES}
          onLayout={sized(({ height }) => setFoldedHeight(height))}
          style={styles.ruler}
        >
          {children}
        </Label>
      )}
      <SlidingBox isOpen={isExpanded} movement={movement} shutHeight={isLong ? foldedHeight : wholeHeight || LIKELY}>
        <Touchable accessibilityRole="none" onPress={isLong ? toggle : undefined} {...(isLong && swipe.panHandlers)}>
          <Label onLayout={sized(({ height }) => setWholeHeight(height))}>{children}</Label>
        </Touchable>
      </SlidingBox>
      {isLong && <ExpandArrowButton isExpanded={isExpanded} movement={movement} onPress={toggle} />}
    </View>
  );
}

interface ExpandArrowButtonProps {
  isExpanded: boolean;
  movement: Movement;
  onPress: () => void;
}

function ExpandArrowButton({ isExpanded, movement, onPress }: ExpandArrowButtonProps) {
  return (
    <Touchable label={isExpanded ? "收起" : "展开"} onPress={onPress} style={styles.arrow}>
      <TurningArrow isOpen={isExpanded} movement={movement} size={30} color={AppColors.textSecondary} />
    </Touchable>
  );
}

/**
 * `ruler` takes no space in the layout, but has the full width, so its lines break as they would
 * across the parent.
 */
const styles = StyleSheet.create({
  ruler: { position: "absolute", left: 0, right: 0, opacity: 0, pointerEvents: "none" },
  arrow: { alignSelf: "center", padding: 4 },
});
