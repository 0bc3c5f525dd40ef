import { documentAddresses } from "@/core/config/documents";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { pushPage } from "@/ui_kit/navigation/navigation";

const documents = [
  { name: "《隐私政策》", title: "岚石用户隐私政策", url: documentAddresses.privacyPolicy },
  { name: "《用户协议》", title: "岚石用户协议", url: documentAddresses.userAgreement },
];

/** The checkbox for the consent to the privacy policy and the user agreement, needed for a login or a registration. */
export function ConsentRow({ isChecked, onToggle }: { isChecked: boolean; onToggle: () => void }) {
  const agreements = documents.map(({ name, title, url }) => ({
    title: name,
    onPress: () => pushPage("PdfViewerPage", { title, url }),
  }));
  return (
    <AgreementCheckRow isChecked={isChecked} onToggle={onToggle} agreements={agreements} conjunction="和" size={12} />
  );
}
