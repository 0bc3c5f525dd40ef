import { StyleSheet, View } from "react-native";
import { ClearButton } from "@/ui_kit/forms/ClearButton";
import { FieldInput } from "@/ui_kit/forms/FieldInput";
import type { InputField } from "@/ui_kit/forms/InputField";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface SearchBarProps {
  field: InputField;
  onClear: () => void;
  onCancel: () => void;
}

export function SearchBar({ field, onClear, onCancel }: SearchBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.capsule}>
        <Picture name="static/images/ic_search_white.png" size={20} color={AppColors.textHint} />
        <FieldInput
          field={field}
          autoFocus
          placeholder="搜索基金名称、代码、基金经理"
          returnKeyType="search"
          style={[styles.input, { fontSize: fittingSize(14) }]}
        />
        <ClearButton field={field} onPress={onClear} />
      </View>
      <Touchable onPress={onCancel} style={styles.cancel}>
        <Label size={16}>取消</Label>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingLeft: 16, flexDirection: "row", alignItems: "center" },
  capsule: {
    flex: 1,
    height: 38,
    paddingLeft: 15,
    paddingRight: 12,
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    borderRadius: 19,
    backgroundColor: AppColors.pageBackground,
  },
  input: { alignSelf: "stretch" },
  cancel: { height: 44, paddingLeft: 15, paddingRight: 16, justifyContent: "center" },
});
