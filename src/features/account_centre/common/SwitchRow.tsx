import { StyleSheet, View } from "react-native";
import { isNotEmptyString } from "@/core/text";
import { Toggle } from "@/ui_kit/forms/Toggle";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface SwitchRowProps {
  title?: string;
  note?: string;
  size?: number;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

export function SwitchRow({ title = "", note, size = 16, isOn, onChange }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Label size={size}>{title}</Label>
        {isNotEmptyString(note) && (
          <Label size={12} color={AppColors.textHint} lineHeight={1.5}>
            {note}
          </Label>
        )}
      </View>
      <Toggle label={title} isOn={isOn} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 73, flexDirection: "row", alignItems: "center", gap: 16, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
});
