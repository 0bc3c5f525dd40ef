import { ScrollView, StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { AccountGate } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { MessagesButton } from "../common/MessagesButton";

const sellingPoints: { picture: PictureName; title: string; line: string }[] = [
  {
    picture: "static/images/ic_unlogon_info1.png",
    title: "实名认证简捷",
    line: "强大的科技赋能简化整体实名认证流程",
  },
  { picture: "static/images/ic_unlogon_info2.png", title: "贴身服务", line: "专业的服务团队在线解答疑难问题" },
  { picture: "static/images/ic_unlogon_info3.png", title: "轻松一键购", line: "0费率购基节约购买成本" },
  {
    picture: "static/images/ic_unlogon_info4.png",
    title: "全渠道持仓展示",
    line: "一键查询全渠道资产轻易掌握全局",
  },
];

/** The tab 我的 for guests: advantages of the app, and a button to log in. */
export function LoggedOutView() {
  return (
    <ScrollView contentContainerStyle={styles.content} alwaysBounceVertical={false}>
      <View style={styles.bar}>
        <Touchable label="设置" onPress={() => pushPage("SettingsPage")} style={styles.icon}>
          <Picture name="static/images/ic_settings.png" size={24} />
        </Touchable>
        <Touchable label="在线客服" onPress={openOnlineService} style={styles.icon}>
          <Picture name="static/images/ic_custom_service.png" size={24} />
        </Touchable>
        <MessagesButton />
      </View>
      <View style={styles.card}>
        {sellingPoints.map(({ picture, title, line }) => (
          <View key={title} style={styles.point}>
            <Picture name={picture} size={48} />
            <View style={styles.texts}>
              <Label size={16} weight="500" color={AppColors.textTitle}>
                {title}
              </Label>
              <Label size={12} color={AppColors.textSecondary}>
                {line}
              </Label>
            </View>
          </View>
        ))}
        <GradientButton
          text={AccountGate.stateLabel(undefined)}
          enabled
          radius={22}
          onPress={logIn}
          style={styles.login}
        />
      </View>
      <Picture name="static/images/iconlogoslogan.png" size={{ width: 177, height: 23 }} style={styles.slogan} />
    </ScrollView>
  );
}

function logIn(): void {
  Analytics.onEvent("MyTabLoginClick");
  AccountGate.processUserInfoStateRedirect(undefined);
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  bar: { flexDirection: "row", justifyContent: "flex-end", paddingRight: 5 },
  icon: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  card: {
    marginHorizontal: 20,
    marginTop: 8,
    marginBottom: 28,
    padding: 20,
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
  point: { flexDirection: "row", alignItems: "center", gap: 14, paddingVertical: 14 },
  texts: { flex: 1, gap: 5 },
  login: { marginTop: 20 },
  slogan: { alignSelf: "center", marginTop: "auto", marginBottom: 28 },
});
