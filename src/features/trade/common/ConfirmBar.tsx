import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import type { AgreementConsent } from "./AgreementConsent";

/** The consent to a trade's documents; its link lists them all. */
export const AgreementRow = observer(function AgreementRow({ consent }: { consent: AgreementConsent }) {
  return (
    <AgreementCheckRow
      isChecked={consent.isGiven}
      onToggle={() => consent.toggle()}
      leadText="已充分阅读并同意"
      agreements={[{ title: "《本基金相关协议及风险提示》", onPress: () => consent.showFiles() }]}
    />
  );
});

export interface ConfirmBarProps {
  /** Where there are documents to consent to. */
  consent?: AgreementConsent;
  canConfirm: boolean;
  onConfirm: () => void;
}

/** The foot of a page that trades: the consent, and the button that asks for the trade password. */
export function ConfirmBar({ consent, canConfirm, onConfirm }: ConfirmBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom + 10 }]}>
      {consent && <AgreementRow consent={consent} />}
      <GradientButton text="确定" enabled={canConfirm} onPress={canConfirm ? onConfirm : undefined} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 10, paddingTop: 10, paddingHorizontal: 16, backgroundColor: AppColors.white },
});
