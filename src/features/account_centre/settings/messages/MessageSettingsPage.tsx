import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { permissions } from "@/ui_kit/permissions/permissions";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { SwitchRow } from "../../common/SwitchRow";
import { MessageSettingsPageState } from "./MessageSettingsPageState";

export const MessageSettingsPage = observer(function MessageSettingsPage() {
  const state = usePageState(() => new MessageSettingsPageState());
  const { saved, isSaving } = state.notifications;
  const switches = <Switches state={state} />;
  return (
    <InputPage heading="消息设置">
      {state.showsBanner && <PermissionBanner onClose={() => state.hideBanner()} />}
      {/* If the reply to a change is lost, the switches stay while they are loaded again. */}
      <LoadedContent loader={saved} waiting={isSaving ? switches : undefined}>
        {() => switches}
      </LoadedContent>
    </InputPage>
  );
});

const Switches = observer(function Switches({ state }: { state: MessageSettingsPageState }) {
  const { notifications } = state;
  const { master, others } = notifications.switches;
  return (
    <>
      <SwitchRow title={master.title} note={master.subHead} isOn={state.isOn} onChange={(isOn) => state.setAll(isOn)} />
      {state.isOn &&
        others.map((item) => (
          <SwitchRow
            key={item.key}
            title={item.title}
            note={item.subHead}
            size={14}
            isOn={item.value === true}
            onChange={(isOn) => notifications.set(item, isOn)}
          />
        ))}
    </>
  );
});

function PermissionBanner({ onClose }: { onClose: () => void }) {
  return (
    <View style={styles.banner}>
      <Picture name="static/images/ic_red_smallbell.png" size={12} />
      <Label color={AppColors.textBody} numberOfLines={1} style={styles.text}>
        开启推送通知，及时查收信息
      </Label>
      <Touchable onPress={permissions.openSettings} style={styles.action}>
        <Label weight="500">去开启</Label>
      </Touchable>
      <Touchable label="关闭提示" onPress={onClose} style={styles.close}>
        <Picture name="static/images/ic_delete_left.png" size={12} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    height: 51,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: 12,
    borderRadius: 4,
    backgroundColor: "#FFEBEB",
  },
  text: { flex: 1, marginLeft: 6 },
  action: { height: 44, paddingHorizontal: 8, justifyContent: "center" },
  close: { width: 40, height: 44, alignItems: "center", justifyContent: "center" },
});
