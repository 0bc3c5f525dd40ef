import { observer } from "mobx-react-lite";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { TabToCome } from "../TabToCome";

/** Until the tab is there, the way to a login and to a fund account leads from here. */
export const MyTabPage = observer(function MyTabPage() {
  const state = AccountGate.accountStateOf(sessionStore.user);
  return (
    <TabToCome title="我的" icon="static/images/ic_bt_navi_my_on.png" line="您的资产和服务，将在这里展示">
      {!sessionStore.isLoggedIn && <WayIn text="登录 / 注册" onPress={() => pushPage("UserPasswordLogonPage")} />}
      {state === AccountState.notVerified && <WayIn text="立即开户" onPress={() => pushPage("RealNameIntroPage")} />}
    </TabToCome>
  );
});

function WayIn(button: { text: string; onPress: () => void }) {
  return <GradientButton enabled width={180} radius={22} style={{ marginTop: 20 }} {...button} />;
}
