/*
 * Draws the steps of a launch as a row of columns, each with its own piece of the line, a dot, a
 * name and a day. The pieces join into one line because the columns touch. A step's `status`
 * colours its dot and its piece alike.
 */
import { StyleSheet, View } from "react-native";
import type { TimelinePointVO } from "@/api/market/timeline";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** Shows the steps of a fund's launch. Those already reached are red. */
export function ProgressCard({ steps }: { steps: TimelinePointVO[] }) {
  return (
    <SectionCard title="认购进度" titleSize={15}>
      <View style={styles.row}>
        {steps.map(({ event, x, status }, index) => {
          // Used for the dot and both texts, so that they line up within the column.
          const place = placeOf(index, steps.length);
          const color = status === "1" ? AppColors.brandRed : "#EFEFEF";
          // The second column is wider than the others. With four steps the shares are 2, 3, 2 and
          // 2, so it takes 3 of 9, a third of the width.
          return (
            <View key={event} style={{ flex: index === 1 ? 3 : 2 }}>
              <View style={[styles.line, { backgroundColor: color }]} />
              <View
                style={[
                  styles.gap,
                  { alignSelf: place },
                  index === 0 && styles.first,
                  index === steps.length - 1 && styles.last,
                ]}
              >
                <View style={[styles.dot, { backgroundColor: color }]} />
              </View>
              <Label size={12} style={{ alignSelf: place }}>
                {event}
              </Label>
              <Label size={10} color={AppColors.textSecondary} style={[styles.day, { alignSelf: place }]}>
                {x}
              </Label>
            </View>
          );
        })}
      </View>
    </SectionCard>
  );
}

/** The first and the last step stand at the ends of the line. */
function placeOf(index: number, count: number): "flex-start" | "flex-end" | "center" {
  // Checked first, so a single step, which is also the last, stands at the left.
  if (index === 0) return "flex-start";
  return index === count - 1 ? "flex-end" : "center";
}

/**
 * The line lies at 4 to 6 points from the top, the middle of a dot 10 points high. A change to the
 * dot's height must move `top` as well.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  line: { position: "absolute", top: 4, left: 0, right: 0, height: 2 },
  /** Covers the line near the dot, so that the line doesn't touch the dot. */
  gap: { marginBottom: 13, paddingHorizontal: 5, backgroundColor: AppColors.white },
  first: { paddingLeft: 0 },
  last: { paddingRight: 0 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  day: { marginTop: 3 },
});
