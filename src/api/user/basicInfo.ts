import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import type { ApiResponseVO } from "@/core/net/envelope";
import { type RecordOf, record, text, truth } from "@/core/record";
import { fieldsOf, get, post } from "./userCentre";

/** The personal data of an account holder, as the back-end knows them. */
export const BasicInfoVO = record({
  taxesPlace: text,
  taxesNo: text,
  birthCountry: text,
  certificateType: text,
  certificateNo: text,
  expireDate: text,
  custName: text,
  gender: text,
  birthday: text,
  nationality: text,
  address: text,
  province: text,
  city: text,
  county: text,
  street: text,
  vocationCode: text,
  zipCode: text,
  contactAddress: text,
  email: text,
  billType: text,
  marriage: text,
  education: text,
  annualIncome: text,
  badCreditRecord: truth,
  badCreditSource: text,
  creditRecord: text,
  actualCtrlSelf: truth,
  actualCtrlType: text,
  actualCtrlIdType: text,
  actualCtrlIdNo: text,
  actualCtrlName: text,
  actualCtrlDate: text,
  actualCtrlTelNo: text,
  actualCtrlAddr: text,
  actualCtrlTelNoCyCode: text,
  actualCtrlTelNoAreaCode: text,
  beneficiarySelf: truth,
  beneficiaryType: text,
  beneficiaryIdType: text,
  beneficiaryIdNo: text,
  beneficiaryName: text,
  beneficiaryDate: text,
  beneficiaryAddress: text,
  beneficiaryTelNo: text,
  beneficiaryTelNoCyCode: text,
  beneficiaryTelNoAreaCode: text,
  livingCountry: text,
  livingAddressProvince: text,
  livingAddressCity: text,
  livingAddressCounty: text,
  livingAddress: text,
  usefulLifeCountry: text,
  usefulLifeProvince: text,
  usefulLifeCity: text,
  usefulLifeCounty: text,
  usefulLife: text,
  clientId: text,
  clientNo: text,
  taAccountId: text,
  taNo: text,
  mobile: text,
  custFullName: text,
  clientType: text,
  custBelongTo: text,
  ocrStatus: text,
  minRisk: truth,
  riskAbility: text,
  riskExpired: truth,
  riskExpireDate: text,
  mobileNoCyCode: text,
  fundaccos: text,
  headimg: text,
  nettrust: text,
  transactoridtype: text,
  transactoridno: text,
  transactorname: text,
  transactorinvalidate: text,
  transactorcontrelation: text,
  transactortelephone: text,
  opendate: text,
  lastlogintime: text,
  taxesType: text,
  referrer: text,
  referrermobile: text,
  professionflag: text,
  umdevicetoken: text,
  identifyfalg: text,
  wechatunionid: text,
  wechatnickname: text,
  wechatimageurl: text,
  wechatopenid: text,
  wechatbindstate: text,
  specialpersonflag: text,
  beneficiaryAddr: text,
  beneficiaryNo: text,
  taxesInfoId: text,
});
export type BasicInfoVO = RecordOf<typeof BasicInfoVO>;

/** The results of the forms for personal data. Each form fills its own fields. */
export const BasicInfoFormVO = record({
  actualCtrlIdType: text,
  actualCtrlSelf: truth,
  address: text,
  annualIncome: text,
  applySerialNo: text,
  badCreditRecord: truth,
  bankCardNo: text,
  bankMobile: text,
  beneficiaryAddr: text,
  beneficiaryDate: text,
  beneficiaryIdNo: text,
  beneficiaryIdType: text,
  beneficiaryName: text,
  beneficiarySelf: truth,
  beneficiaryType: text,
  billType: text,
  birthday: text,
  certificateNo: text,
  certificateType: text,
  contactAddress: text,
  creditRecord: text,
  custName: text,
  expireDate: text,
  gender: text,
  idCardBackPath: text,
  idCardFrontPath: text,
  inviterUserId: text,
  mobile: text,
  nationality: text,
  passwd: text,
  taxesType: text,
  taxesName: text,
  taxesInfoId: text,
  vocationCode: text,
  actualCtrlName: text,
  actualCtrlDate: text,
  actualCtrlIdNo: text,
  actualCtrlAddr: text,
  actualCtrlTelNo: text,
  taxesPlace: text,
  taxesNo: text,
  birthCountry: text,
});
export type BasicInfoFormVO = RecordOf<typeof BasicInfoFormVO>;

/** The two forms about other people: who controls the account, and who benefits from it. */
export const UserBaseInfo = { AccountSelf: "AccountSelf", Beneficiary: "Beneficiary" } as const;
export type UserBaseInfo = (typeof UserBaseInfo)[keyof typeof UserBaseInfo];

/** The result of the address form: the names and codes of the areas, and the rest of the address. */
export interface ContactAddress {
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  provinceCode?: string;
  cityCode?: string;
  areaCode?: string;
}

interface ChangeDetails {
  address?: ContactAddress;
  /** The trade password, which is only needed to change the e-mail address. */
  passwd?: string;
}

const goodCreditRecords = ["良好", "诚信记录良好", "否"];

/** For each kind of data that the user can change: a function that returns the fields to send to the back-end. */
const changes = {
  vocationCode: (vocationCode: string) => ({ vocationCode }),
  creditRecord: (creditRecord: string) => ({
    creditRecord,
    badCreditRecord: !goodCreditRecords.includes(creditRecord),
  }),
  personal: (actualCtrlName: string) => ({
    actualCtrlSelf: actualCtrlName === "本人",
    actualCtrlName,
    actualCtrlType: "1",
  }),
  address: (_: string, { address = {} }: ChangeDetails) => ({
    contactAddress: wholeAddress(address),
    province: address.provinceCode,
    city: address.cityCode,
    county: address.areaCode,
    street: address.address,
  }),
  taxrevenue: (taxesType: string) => ({ taxesType }),
  expireDate: (expireDate: string) => ({ expireDate }),
  email: (email: string, { passwd }: ChangeDetails) => ({ email, passwd }),
} satisfies Record<string, (value: string, details: ChangeDetails) => object>;

export type BasicInfoChange = keyof typeof changes;

/** Returns the address in one line. Districts of a municipality such as 北京 have no city of their own. */
function wholeAddress({ province = "", city = "", area = "", address = "" }: ContactAddress): string {
  return province + (city === "市辖区" ? "" : city) + area + address;
}

function update(changes: object): Promise<ApiResponseVO> {
  return post("/user/updateBasicInfo", withData(envelopeReply), changes);
}

export const basicInfoApi = {
  getBasicInfo: () => get("/user/getBasicInfo", recordReply(BasicInfoVO)),

  updateBasicInfo: (kind: BasicInfoChange, value: string, details: ChangeDetails = {}) =>
    update(changes[kind](value, details)),

  updateTaxInfo: (form: BasicInfoFormVO) =>
    update({
      taxesType: form.taxesType,
      ...(form.taxesType !== "1" && fieldsOf(form, "taxesPlace", "taxesNo", "birthCountry", "taxesInfoId")),
    }),

  updateControllerAndBeneficiary: (about: UserBaseInfo, form: BasicInfoFormVO) =>
    update(
      about === UserBaseInfo.AccountSelf
        ? {
            actualCtrlType: "1",
            ...fieldsOf(
              form,
              "actualCtrlIdType",
              "actualCtrlSelf",
              "actualCtrlName",
              "actualCtrlAddr",
              "actualCtrlDate",
              "actualCtrlIdNo",
              "actualCtrlTelNo",
            ),
          }
        : {
            beneficiaryType: "1",
            ...fieldsOf(
              form,
              "beneficiaryIdType",
              "beneficiarySelf",
              "beneficiaryName",
              "beneficiaryAddr",
              "beneficiaryDate",
            ),
            beneficiaryNo: form.beneficiaryIdNo ?? null,
          },
    ),

  updateIdCardInfo: (idCard: Record<string, unknown>) => update(idCard),
};
