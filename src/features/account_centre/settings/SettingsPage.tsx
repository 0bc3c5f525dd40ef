import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { sessionStore } from "@/core/store/SessionStore";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { MenuCard } from "@/ui_kit/views/MenuCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { accountSettings, endSession, services } from "./settingsRows";

export const SettingsPage = observer(function SettingsPage({ page }: PageProps<"SettingsPage">) {
  return (
    <View style={styles.page}>
      <AppBar title="设置" backgroundColor={AppColors.pageBackground} />
      <ScrollView contentContainerStyle={styles.content}>
        <MenuCard rows={accountSettings} />
        <MenuCard rows={services} />
        {sessionStore.isLoggedIn && (
          <Touchable onPress={() => endSession(page)} style={styles.logout}>
            <Label size={15} color={AppColors.brandRed}>
              安全退出
            </Label>
          </Touchable>
        )}
        <ScreenFoot />
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#F6F6F6" },
  content: { paddingBottom: 32 },
  logout: {
    height: 48,
    marginHorizontal: 16,
    marginTop: 24,
    borderRadius: 12,
    backgroundColor: AppColors.white,
    alignItems: "center",
    justifyContent: "center",
  },
});
