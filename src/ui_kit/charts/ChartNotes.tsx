import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { NOTE, type PlacedNote } from "./noteLayout";

/** Draws short texts for events, beside their points. */
export const ChartNotes = memo(function ChartNotes({ notes }: { notes: readonly PlacedNote[] }) {
  return notes.map((note) => {
    const { text, color, left, top, width, point } = note;
    const isAbove = top < point.y;
    const [from, to] = isAbove ? [top + NOTE.height, point.y] : [point.y, top];
    return (
      <View key={`${left} ${top}`} style={styles.layer}>
        {/* A line between a note and its point, if they are far apart. */}
        {to - from > NOTE.height && (
          <View style={[styles.stem, { left: point.x, top: from, height: to - from, backgroundColor: color }]} />
        )}
        <View style={[styles.note, { left, top, width }]}>
          <View style={[styles.ground, { backgroundColor: `${color}40` }]}>
            <Label size={NOTE.size} color={color} numberOfLines={1}>
              {text}
            </Label>
          </View>
        </View>
      </View>
    );
  });
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  stem: { position: "absolute", width: 0.5, opacity: 0.6 },
  // White, because otherwise the lines of the chart would show through the tinted background.
  note: { position: "absolute", height: NOTE.height, borderRadius: 2, backgroundColor: AppColors.white },
  ground: { flex: 1, alignItems: "center", justifyContent: "center", borderRadius: 2 },
});
