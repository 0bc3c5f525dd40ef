import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SwitchRow } from "../common/SwitchRow";
import { StoredSwitch } from "./StoredSwitch";

export const RecommendationSettingsPage = observer(function RecommendationSettingsPage() {
  const recommendation = usePageState(() => new StoredSwitch("key_switch_individualization"));
  return (
    <InputPage heading="个性化设置">
      <SwitchRow title="开启个性化推荐" isOn={recommendation.isOn} onChange={() => recommendation.toggle()} />
      {recommendation.isOn && (
        <Label color={AppColors.textSecondary} lineHeight={1.6}>
          关闭后,将不会使用你的偏好特征进行内容推荐,你可能会看到不感兴趣的内容。
        </Label>
      )}
    </InputPage>
  );
});
