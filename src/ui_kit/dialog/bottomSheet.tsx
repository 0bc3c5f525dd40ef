import X from "lucide-react-native/icons/x";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { DialogBuilder } from "./DialogBuilder";

/** Creates a white sheet at the bottom of the screen, as wide as the screen. `show` opens it. */
export function bottomSheet(): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = "fill";
  dialog.gravity = "bottom";
  dialog.decoration = styles.sheet;
  return dialog;
}

/** The header of a sheet, with the title and a close button. */
export function SheetHeader({ title, onClose }: { title?: string; onClose: () => void }) {
  return (
    <View style={styles.header}>
      {title && (
        <Label role="heading" size={15} weight="500" color={AppColors.textTitle}>
          {title}
        </Label>
      )}
      <Touchable label="关闭" onPress={onClose} style={styles.close}>
        <X size={20} color={AppColors.textTitle} strokeWidth={1.75} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: AppColors.white, borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  header: { alignSelf: "stretch", height: 50, alignItems: "center", justifyContent: "center" },
  close: {
    position: "absolute",
    left: 8,
    top: 3,
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
  },
});
