import { type BasicInfoFormVO, type BasicInfoVO, UserBaseInfo } from "@/api/user/basicInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { showIndustryPicker } from "@/ui_kit/pickers/listSheets";
import { occupationCodeTable } from "@/ui_kit/pickers/occupations";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";

/** Lets the user change one thing, and hands on the request that saves it; nothing when it stays as it is. */
export type Editor = (info: BasicInfoVO, save: (request: () => Promise<unknown>) => void) => void;

export const reuploadIdCard: Editor = ({ certificateNo, custName, gender }) => {
  pushPage("IdCardReuploadPage", { certificateNo, custName, gender });
};

export const editOccupation: Editor = ({ vocationCode }, save) => {
  const chosen = nameOfCode(occupationCodeTable, vocationCode);
  showIndustryPicker(textPickerItems([...occupationCodeTable.keys()], chosen), (occupation) => {
    save(() => UserCenterApi.updateBasicInfo("vocationCode", occupationCodeTable.get(occupation) ?? ""));
  });
};

export const editAddress: Editor = async ({ province, city, county: area, street }, save) => {
  const address = await pushPage("PersonalUpdateAddressPage", { province, city, area, street });
  if (address) save(() => UserCenterApi.updateBasicInfo("address", "", { address }));
};

export const editCreditRecord: Editor = async ({ creditRecord, badCreditRecord }, save) => {
  const form = await pushPage("CreditRecordFormPage", { creditRecord, badCreditRecord });
  const record = form?.badCreditRecord ? form.creditRecord : "否";
  if (form) save(() => UserCenterApi.updateBasicInfo("creditRecord", record ?? ""));
};

export const editController: Editor = async (info, save) => {
  const form = await pushPage("AccountControllerFormPage", formOf(info));
  if (form) save(() => UserCenterApi.updateControllerAndBeneficiary(UserBaseInfo.AccountSelf, form));
};

export const editBeneficiary: Editor = async (info, save) => {
  const form = await pushPage("BeneficiaryFormPage", formOf(info));
  if (form) save(() => UserCenterApi.updateControllerAndBeneficiary(UserBaseInfo.Beneficiary, form));
};

export const editTaxResidency: Editor = async (info, save) => {
  const form = await pushPage("TaxResidencyFormPage", formOf(info));
  if (form) save(() => UserCenterApi.updateTaxInfo(form));
};

/** The trade password, which the back-end wants with a new address, is asked for first. */
export const editEmail: Editor = ({ email }, save) => {
  pushPage("TradePasswordCheckPage", {
    currentEmail: email,
    onSaved: (newEmail, passwd) => {
      if (newEmail) save(() => UserCenterApi.updateBasicInfo("email", newEmail, { passwd }));
    },
  });
};

/** As the forms about other people and taxes take it: who isn't known to be somebody else is the user. */
function formOf({ beneficiaryNo, beneficiarySelf = true, ...info }: BasicInfoVO): BasicInfoFormVO {
  return { ...info, beneficiarySelf, beneficiaryIdNo: beneficiaryNo };
}
