import { StyleSheet, View } from "react-native";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { FieldInput } from "@/ui_kit/forms/FieldInput";
import { InputField } from "@/ui_kit/forms/InputField";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

const LONGEST_NAME = 16;
/** In points. The space for the keyboard below the dialog. */
const KEYBOARD = 260;

/** Asks for a plan's new name, which may be empty. */
export function showAipPlanNameDialog(onConfirm: (name: string) => void): void {
  const field = new InputField({ maxLength: LONGEST_NAME });
  const dialog = new DialogBuilder();
  dialog.width = 300;
  dialog.radius = 8;
  dialog.margin = { bottom: KEYBOARD };
  const confirm = () => dialog.closeThen(() => onConfirm(field.text));
  dialog.add(<AipPlanNameDialog field={field} onClose={() => dialog.dismiss()} onConfirm={confirm} />).show();
}

interface AipPlanNameDialogProps {
  field: InputField;
  onClose: () => void;
  onConfirm: () => void;
}

function AipPlanNameDialog({ field, onClose, onConfirm }: AipPlanNameDialogProps) {
  return (
    <View style={styles.box}>
      <Touchable label="关闭" onPress={onClose} style={styles.head}>
        <Label size={16} weight="500" color={AppColors.textTitle}>
          定投名称
        </Label>
        <Picture name="static/images/ic_delete_left.png" size={16} style={styles.cross} />
      </Touchable>
      <FieldInput
        field={field}
        autoFocus
        aria-label="定投名称"
        placeholder={`请输入，名称最多可设置${LONGEST_NAME}个字符`}
        onSubmitEditing={onConfirm}
        style={styles.input}
      />
      <Line height={1} color={AppColors.pageBackground} />
      <GradientButton enabled text="确定修改" onPress={onConfirm} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignSelf: "stretch", paddingHorizontal: 20, paddingBottom: 24 },
  head: { height: 62, alignItems: "center", justifyContent: "center" },
  cross: { position: "absolute", right: 0 },
  input: { flexGrow: 0, flexBasis: 44, height: 44, fontSize: 14 },
  button: { marginTop: 25 },
});
