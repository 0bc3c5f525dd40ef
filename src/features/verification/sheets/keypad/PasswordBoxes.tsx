import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Announced } from "@/ui_kit/views/Announced";

export const CODE_LENGTH = 6;

interface PasswordBoxesProps {
  /** How many digits have been typed. The digits themselves are never shown. */
  count: number;
  label: string;
}

export function PasswordBoxes({ count, label }: PasswordBoxesProps) {
  const state = `${label}，已输入${count}位，共${CODE_LENGTH}位`;
  return (
    <View accessible aria-label={state} role="img" style={styles.row}>
      {/* After a wrong code the boxes are empty, and the screen reader must read the message about the code instead. */}
      {count > 0 && <Announced>{state}</Announced>}
      {Array.from({ length: CODE_LENGTH }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a box is known by its position
        <View key={index} style={[styles.box, index > 0 && styles.divided]}>
          {index < count && <View style={styles.dot} />}
        </View>
      ))}
    </View>
  );
}

const LINE = "rgba(0, 0, 0, 0.1)";

const styles = StyleSheet.create({
  row: {
    alignSelf: "stretch",
    height: 45,
    marginHorizontal: 6,
    flexDirection: "row",
    borderWidth: 0.5,
    borderColor: LINE,
    borderRadius: 5,
  },
  box: { flex: 1, alignItems: "center", justifyContent: "center" },
  divided: { borderLeftWidth: 0.5, borderLeftColor: LINE },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: AppColors.textPrimary },
});
