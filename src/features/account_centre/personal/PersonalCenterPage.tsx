import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { findUserInfo } from "@/api/user/refreshUserInfo";
import { sessionStore } from "@/core/store/SessionStore";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { scaled } from "@/ui_kit/layout/screen";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { PersonalCenterPageState } from "./PersonalCenterPageState";

/** The user's name, avatar and nickname. */
export const PersonalCenterPage = observer(function PersonalCenterPage(_: PageProps<"PersonalCenterPage">) {
  const state = usePageState(() => new PersonalCenterPageState());
  const user = useLoader({ load: findUserInfo, known: sessionStore.user });
  return (
    <View style={styles.page}>
      <AppBar title="个人中心" backgroundColor={AppColors.pageBackground} />
      <ScrollView>
        <LoadedContent loader={user}>{() => <Person onPressAvatar={() => state.chooseAvatar()} />}</LoadedContent>
        <ScreenFoot />
      </ScrollView>
    </View>
  );
});

const Person = observer(function Person({ onPressAvatar }: { onPressAvatar: () => void }) {
  const { avatar, nickName, clientInfo } = sessionStore.user ?? {};
  const { custName, taAccountId } = clientInfo ?? {};
  return (
    <View style={styles.card}>
      <Touchable accessibilityHint="更换头像" onPress={onPressAvatar} style={styles.person}>
        <View style={styles.texts}>
          <Label size={scaled(20)} weight="500" color={AppColors.textTitle} numberOfLines={1}>
            {custName || "岚石用户"}
          </Label>
          {taAccountId ? (
            <Label size={scaled(12)} color={AppColors.textSecondary}>
              {`基金账号:${taAccountId}`}
            </Label>
          ) : null}
        </View>
        <FadingImage
          address={avatar || undefined}
          placeholder="static/images/default_avatar.png"
          label="头像"
          style={styles.avatar}
        />
        <Picture name="static/images/chevronrightgray.png" size={16} />
      </Touchable>
      <Touchable onPress={openNickname} style={styles.nickname}>
        <Label size={15}>昵称</Label>
        <Label
          size={15}
          align="right"
          color={nickName ? undefined : AppColors.textSecondary}
          numberOfLines={1}
          style={styles.name}
        >
          {nickName || "请输入昵称"}
        </Label>
        <Picture name="static/images/chevronrightgray.png" size={16} />
      </Touchable>
    </View>
  );
});

function openNickname(): void {
  pushPage("NicknamePage", { title: "请您输入昵称", rule: "2-7个汉字或4-14个字母,数字" });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  card: { margin: 16, paddingHorizontal: 16, borderRadius: 8, backgroundColor: AppColors.white },
  person: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 84, paddingVertical: 12 },
  texts: { flex: 1, gap: 6 },
  avatar: { width: 48, height: 48, borderRadius: 24 },
  nickname: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minHeight: 52,
    borderTopWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  name: { flex: 1 },
});
