import { StyleSheet, View } from "react-native";
import { isNotEmptyString } from "@/core/text";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

export interface MenuRow {
  title: string;
  /** How things stand, at the right. */
  status?: string;
  open: () => void;
}

/** Rows that lead elsewhere, one below the other. */
export function MenuCard({ rows }: { rows: MenuRow[] }) {
  return (
    <View style={styles.card}>
      {rows.map(({ title, status, open }, index) => (
        <Touchable key={title} onPress={open} style={[styles.row, index > 0 && styles.line]}>
          <Label size={15} style={styles.title}>
            {title}
          </Label>
          {isNotEmptyString(status) && <Label size={15}>{status}</Label>}
          <Picture name="static/images/chevronrightgray.png" size={16} />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 10,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: AppColors.white,
  },
  row: { minHeight: 46, flexDirection: "row", alignItems: "center", gap: 4, paddingVertical: 12 },
  line: { borderTopWidth: 0.5, borderTopColor: AppColors.shadow },
  title: { flex: 1 },
});
