/*
 * Shows a header that opens and shuts the content below it. One state flag goes to the screen
 * reader, the arrow and the sliding box on each render, so the three can't disagree about whether
 * the section is open.
 */
import { type ReactNode, useState } from "react";
import { Easing, StyleSheet, View } from "react-native";
import { type Movement, SlidingBox } from "./SlidingBox";
import { Touchable } from "./Touchable";
import { TurningArrow } from "./TurningArrow";

interface CollapsibleSectionProps {
  header: ReactNode;
  initiallyExpanded?: boolean;
  children: ReactNode;
}

/**
 * Shared by the arrow and the box, so that both get the same duration and easing.
 */
const movement: Movement = { duration: 200, easing: Easing.bezier(0.42, 0, 1, 1) };

/** A section that opens and closes when the user taps its header. */
export function CollapsibleSection({ header, initiallyExpanded = false, children }: CollapsibleSectionProps) {
  // The prop gives only the first state. A later change of `initiallyExpanded` has no effect while
  // the section stays mounted.
  const [isExpanded, setIsExpanded] = useState(initiallyExpanded);
  return (
    <View>
      <Touchable
        aria-expanded={isExpanded}
        onPress={() => setIsExpanded(!isExpanded)}
        style={[styles.header, !isExpanded && styles.shut]}
      >
        <View style={styles.title}>{header}</View>
        <TurningArrow isOpen={isExpanded} movement={movement} />
      </Touchable>
      <SlidingBox isOpen={isExpanded} movement={movement}>
        {children}
      </SlidingBox>
    </View>
  );
}

/**
 * `header` has no space at its bottom. `shut` adds 15 to match the top, and an open section leaves
 * that space to its children.
 */
const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", paddingLeft: 12, paddingTop: 15, paddingRight: 16 },
  title: { flex: 1 },
  shut: { paddingBottom: 15 },
});
