import { observer } from "mobx-react-lite";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import type { AgreementConsent } from "../terms/AgreementConsent";
import { FootBar } from "./FootBar";

/** The checkbox for the consent to a trade's documents, with a link that lists them. */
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
  /** `undefined` if the user doesn't have to agree to any documents. */
  consent?: AgreementConsent;
  canConfirm: boolean;
  onConfirm: () => void;
}

/** The footer of a trade page, with the button 确定 and the checkbox for the consent, if one is needed. */
export function ConfirmBar({ consent, canConfirm, onConfirm }: ConfirmBarProps) {
  return (
    <FootBar>
      {consent && <AgreementRow consent={consent} />}
      <GradientButton text="确定" enabled={canConfirm} onPress={canConfirm ? onConfirm : undefined} />
    </FootBar>
  );
}
