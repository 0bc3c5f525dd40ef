import { StyleSheet, View } from "react-native";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { Picture } from "@/ui_kit/pictures/Picture";
import { WrittenPicture } from "@/ui_kit/pictures/WrittenPicture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Touchable } from "@/ui_kit/views/Touchable";

const INVITATION = "合格投资者认证。高端理财产品仅面向合格投资者，完成认证后即可查看。";

/** Invites the user to become an accredited investor (合格投资者). */
export function showSeniorVipDialog(onTap: () => void): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = 296;
  dialog.height = 343;
  dialog.backgroundColor = "transparent";
  return dialog
    .add(
      <View style={styles.card}>
        <WrittenPicture name="static/images/seniorvip_dialog_bg.png" behind="cover" text={INVITATION} />
        <Touchable label="立即认证" onPress={() => dialog.closeThen(onTap)} style={styles.button}>
          <Picture name="static/images/seniorvip_dialog_btn.png" size={{ width: 236, height: 48 }} />
        </Touchable>
        <Touchable label="关闭" onPress={() => dialog.dismiss()} hitSlop={10} style={styles.close}>
          <Picture name="static/images/ic_delete_left.png" size={24} color={AppColors.white} />
        </Touchable>
      </View>,
    )
    .show();
}

const styles = StyleSheet.create({
  card: { alignSelf: "stretch", height: 323, overflow: "hidden", borderRadius: 8 },
  button: { position: "absolute", left: 30, right: 30, bottom: 20, height: 48 },
  close: { position: "absolute", top: 18, right: 18 },
});
