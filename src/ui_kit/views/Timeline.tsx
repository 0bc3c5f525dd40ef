import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";

export interface TimelineStep {
  title?: string;
  content?: string;
  contentColor?: string;
  /** Whether this step has been reached. `undefined` for steps that only explain a rule. */
  isReached?: boolean;
}

/** Shows steps from left to right on a line. The part that has been reached is coloured. */
export function Timeline({ steps, color = AppColors.brandRed }: { steps: TimelineStep[]; color?: string }) {
  const last = steps.length - 1;
  const sideOf = (index: number) => (index === 0 ? "left" : index === last ? "right" : "center");
  return (
    <View style={styles.timeline}>
      <View style={styles.row}>
        {steps.map(({ isReached }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the steps are always replaced together
          <View key={index} style={[cellOf(index), styles.marker, places[sideOf(index)]]}>
            {last > 0 && <View style={[styles.line, { backgroundColor: isReached ? color : PALE }]} />}
            <View style={[styles.gap, index === 0 && styles.first, index === last && styles.last]}>
              <View style={[styles.dot, { backgroundColor: isReached === false ? PALE : color }]} />
            </View>
          </View>
        ))}
      </View>
      <View style={styles.row}>
        {steps.map(({ title, content, contentColor = AppColors.textSecondary }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the steps are always replaced together
          <View key={index} accessible style={[cellOf(index), styles.texts]}>
            <Label size={12} align={sideOf(index)} numberOfLines={1}>
              {title}
            </Label>
            <Label size={11} align={sideOf(index)} color={contentColor}>
              {content}
            </Label>
          </View>
        ))}
      </View>
    </View>
  );
}

const PALE = "#EFEFEF";

/** The second of three steps gets more room, because its text is centred between the others. */
function cellOf(index: number) {
  return { flex: index === 1 ? 3 : 2 };
}

const styles = StyleSheet.create({
  timeline: { gap: 12, paddingVertical: 10 },
  row: { flexDirection: "row" },
  marker: { justifyContent: "center" },
  line: { position: "absolute", left: 0, right: 0, height: 2 },
  gap: { paddingHorizontal: 5, backgroundColor: AppColors.white },
  first: { paddingLeft: 0 },
  last: { paddingRight: 0 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  texts: { gap: 3 },
});

const places = StyleSheet.create({
  left: { alignItems: "flex-start" },
  center: { alignItems: "center" },
  right: { alignItems: "flex-end" },
});
