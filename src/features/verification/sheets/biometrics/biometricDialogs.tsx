import { StyleSheet, View } from "react-native";
import { isAndroid } from "@/core/host/host";
import { showAlertDialog, showContentDialog } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { BiometricKind, BiometricStore } from "./BiometricStore";

const usesFinger = () => BiometricStore.biometricKind() === BiometricKind.finger;

/** Says that the phone hasn't recognised the user. Completes with whether they want to type the password instead. */
export function askForPasswordInstead(): Promise<boolean> {
  return agreesTo((answerYes) =>
    showContentDialog(
      <View style={styles.content}>
        <BiometricPicture size={64} />
        <Label size={16} weight="600" color={AppColors.textTitle} style={{ marginTop: 20 }}>
          未能识别{usesFinger() ? "指纹" : "面孔"}
        </Label>
        <Label size={13} style={{ marginTop: 5 }}>
          请使用交易密码进行交易
        </Label>
      </View>,
      { leftText: "取消", rightText: "输入密码", onRight: answerYes },
    ),
  );
}

/** Says that the phone has no fingerprint or face yet. Completes with whether the user opens the phone's settings. */
export function askToOpenSettings(): Promise<boolean> {
  return agreesTo((onRight) =>
    showAlertDialog("检测到您未开启或者录入生物信息？", { leftText: "暂不开启", rightText: "去开启", onRight }),
  );
}

export function askToEnableAgain(): Promise<boolean> {
  return agreesTo((onRight) =>
    showAlertDialog(`是否重新启用${usesFinger() ? "指纹" : "面容"}识别？`, {
      leftText: "暂不启用",
      rightText: "重新启用",
      onRight,
    }),
  );
}

/** Offers to confirm by fingerprint or face from now on. Completes with whether the user accepts. */
export function showBiometricPromotion(): Promise<boolean> {
  return agreesTo((answerYes) => {
    const dialog = new DialogBuilder();
    dialog.width = 300;
    dialog.radius = 6;
    dialog.barrierDismissible = false;
    return dialog
      .add(<Promotion />)
      .add(
        <Touchable onPress={() => dialog.closeThen(answerYes)} style={[styles.button, styles.enable]}>
          <Label size={16} color={AppColors.white}>
            立即开启
          </Label>
        </Touchable>,
      )
      .add(
        <Touchable onPress={() => dialog.dismiss()} style={styles.button}>
          <Label color={AppColors.textSecondary}>暂不开启</Label>
        </Touchable>,
      )
      .show();
  });
}

function Promotion() {
  const word = isAndroid ? "触控" : "生物识别";
  return (
    <View style={[styles.content, styles.promotion]}>
      <BiometricPicture size={72} />
      <Label size={16} weight="600" style={{ marginTop: 28 }}>
        开启{word}ID
      </Label>
      <Label lineHeight={1.5} style={{ marginTop: 15 }}>
        开启{word}ID验证密码，交易安全更便捷
      </Label>
      <Label size={12} color="#6D6D6D" style={{ marginTop: 5 }}>
        您也可以在“我的-设置”中开启此功能
      </Label>
    </View>
  );
}

function BiometricPicture({ size }: { size: number }) {
  const name = usesFinger() ? "static/images/ic_touch_id.png" : "static/images/ic_face_id.png";
  return <Picture name={name} size={size} />;
}

const styles = StyleSheet.create({
  content: { alignSelf: "stretch", alignItems: "center" },
  promotion: { paddingVertical: 20 },
  button: {
    alignSelf: "stretch",
    height: 44,
    marginHorizontal: 20,
    marginBottom: 5,
    alignItems: "center",
    justifyContent: "center",
  },
  enable: { marginTop: 10, borderRadius: 4, backgroundColor: AppColors.brandRed },
});
