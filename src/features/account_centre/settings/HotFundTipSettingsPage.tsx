import { observer } from "mobx-react-lite";
import { Analytics } from "@/core/Analytics";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { SwitchRow } from "../common/SwitchRow";
import { StoredSwitch } from "./StoredSwitch";

export const HotFundTipSettingsPage = observer(function HotFundTipSettingsPage() {
  const tip = usePageState(() => new StoredSwitch("key_switch_recommend"));
  const toggle = () => {
    tip.toggle();
    Analytics.onEvent(tip.isOn ? "OpenFollowTabHotFundClick" : "CloseFollowTabHotFundClick");
  };
  return (
    <InputPage heading="换一换设置">
      <SwitchRow title="首页热门基金提示" note="关闭后将不在显示热门基金提示窗口" isOn={tip.isOn} onChange={toggle} />
    </InputPage>
  );
});
