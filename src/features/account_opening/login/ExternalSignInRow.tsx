import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { ExternalSignIn } from "./ExternalSignIn";

const looks = {
  wechat: { label: "微信登录", picture: "static/images/iconwechat.png" },
  huawei: { label: "华为账号登录", picture: "static/images/iconhwaccount.png" },
  apple: { label: "通过 Apple 登录", picture: "static/images/iconapplelogin.png" },
} as const;

export function ExternalSignInRow({ signIn }: { signIn: ExternalSignIn }) {
  return (
    <View style={styles.row}>
      {signIn.offered.map((provider) => (
        <Touchable key={provider} label={looks[provider].label} onPress={() => signIn.press(provider)}>
          <Picture name={looks[provider].picture} size={40} />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row", gap: 40 } });
