import { observer } from "mobx-react-lite";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import type { AgreementConsent } from "../terms/AgreementConsent";
import { FootBar } from "./FootBar";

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
  return (
    <FootBar>
      {consent && <AgreementRow consent={consent} />}
      <GradientButton text="确定" enabled={canConfirm} onPress={canConfirm ? onConfirm : undefined} />
    </FootBar>
  );
}
