import { type BasicInfoFormVO, type BasicInfoVO, UserBaseInfo } from "@/api/user/basicInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { showIndustryPicker } from "@/ui_kit/pickers/listSheets";
import { occupationCodeTable } from "@/ui_kit/pickers/occupations";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";

/**
 * Lets the user change one value, and passes the request that saves it to `save`. If the request fails and the user
 * tries again, `info` contains the `typed` values, and `isUnsaved` is true.
 */
export type Editor = (
  info: BasicInfoVO,
  save: (request: () => Promise<unknown>, typed?: BasicInfoVO) => void,
  isUnsaved: boolean,
) => void;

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
  if (!address) return;
  const { provinceCode, cityCode, areaCode: county } = address;
  const typed = { province: provinceCode, city: cityCode, county, street: address.address };
  save(() => UserCenterApi.updateBasicInfo("address", "", { address }), typed);
};

export const editCreditRecord: Editor = async ({ creditRecord, badCreditRecord }, save) => {
  const form = await pushPage("CreditRecordFormPage", { creditRecord, badCreditRecord });
  const record = form?.badCreditRecord ? form.creditRecord : "否";
  if (form) save(() => UserCenterApi.updateBasicInfo("creditRecord", record ?? ""), form);
};

export const editController: Editor = async (info, save) => {
  const form = await pushPage("AccountControllerFormPage", formOf(info));
  if (form) save(() => UserCenterApi.updateControllerAndBeneficiary(UserBaseInfo.AccountSelf, form), form);
};

export const editBeneficiary: Editor = async (info, save) => {
  const form = await pushPage("BeneficiaryFormPage", formOf(info));
  const typed = { ...form, beneficiaryNo: form?.beneficiaryIdNo };
  if (form) save(() => UserCenterApi.updateControllerAndBeneficiary(UserBaseInfo.Beneficiary, form), typed);
};

export const editTaxResidency: Editor = async (info, save) => {
  const form = await pushPage("TaxResidencyFormPage", formOf(info));
  if (form) save(() => UserCenterApi.updateTaxInfo(form), form);
};

/** Asks for the trade password first, because the back-end needs it to save a new e-mail address. */
export const editEmail: Editor = ({ email: currentEmail }, save, isUnsaved) => {
  pushPage("TradePasswordCheckPage", {
    currentEmail,
    isUnsaved,
    onSaved: (email, passwd) => {
      if (email) save(() => UserCenterApi.updateBasicInfo("email", email, { passwd }), { email });
    },
  });
};

/** Converts the record for the forms. The user counts as the beneficiary unless somebody else is known. */
function formOf({ beneficiaryNo, beneficiarySelf = true, ...info }: BasicInfoVO): BasicInfoFormVO {
  return { ...info, beneficiarySelf, beneficiaryIdNo: beneficiaryNo };
}
