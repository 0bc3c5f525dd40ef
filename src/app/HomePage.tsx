import { View } from "react-native";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

export function HomePage() {
  return (
    <View style={{ flex: 1, padding: 40, gap: 20 }}>
      <Label>首页 2.345</Label>
      <Touchable onPress={() => pushPage("UserPasswordLogonPage")}>
        <Label>登录</Label>
      </Touchable>
      <Touchable
        onPress={() =>
          showAlertDialog("你的登录状态已过期，请您重新登录", {
            leftText: "暂不登录",
            rightText: "重新登录",
            onRight: () => pushPage("UserPasswordLogonPage"),
          })
        }
      >
        <Label>dialog</Label>
      </Touchable>
      <Touchable onPress={() => showToast("再按一次退出")}>
        <Label>toast</Label>
      </Touchable>
    </View>
  );
}
