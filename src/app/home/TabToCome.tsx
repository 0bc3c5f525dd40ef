import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { type TabName, tabs } from "./tabs";

/** Stands in for a tab that isn't built yet. */
export function TabToCome({ tab, line, children }: { tab: TabName; line: string; children?: ReactNode }) {
  const { label, selectedIcon } = tabs[tab];
  return (
    <View style={styles.tab}>
      <View style={styles.mark}>
        <Picture name={selectedIcon} size={34} color={AppColors.brandRed} />
      </View>
      <Label role="heading" size={20} weight="600" color={AppColors.textTitle}>
        {label}
      </Label>
      <Label lineHeight={1.6} align="center" color={AppColors.textSecondary}>
        {line}
      </Label>
      {children}
    </View>
  );
}

/** Until the tab is there, the way to a login and to a fund account leads from here. */
export const MyTabToCome = observer(function MyTabToCome() {
  const state = AccountGate.accountStateOf(sessionStore.user);
  return (
    <TabToCome tab="my" line="您的资产和服务，将在这里展示">
      {!sessionStore.isLoggedIn && <WayIn text="登录 / 注册" onPress={() => pushPage("UserPasswordLogonPage")} />}
      {state === AccountState.notVerified && <WayIn text="立即开户" onPress={() => pushPage("RealNameIntroPage")} />}
    </TabToCome>
  );
});

function WayIn(button: { text: string; onPress: () => void }) {
  return <GradientButton enabled width={180} radius={22} style={{ marginTop: 20 }} {...button} />;
}

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: "center", justifyContent: "center", gap: 10, padding: 40 },
  mark: {
    width: 84,
    height: 84,
    marginBottom: 10,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 42,
    backgroundColor: AppColors.white,
  },
});
