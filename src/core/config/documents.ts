import { addresses } from "./addresses";

const addressOf = (fileName: string) => `${addresses.documents}/${fileName}`;

/** The agreements and rules that pages link to. */
export const documentAddresses = {
  userAgreement: addressOf("userAgreement.pdf"),
  privacyPolicy: addressOf("privacyPolicyAgreement.pdf"),
  serviceAgreement: addressOf("serviceAgreement.pdf"),
  remittanceRules: addressOf("remittanceProtocol.pdf"),
  bankCardAgreement: addressOf("BankCardBindAgreement.pdf"),
  oneClickPurchaseRules: addressOf("bugAgreement.pdf"),
  biometricAgreement: addressOf("biometricAgreement.pdf"),
};
