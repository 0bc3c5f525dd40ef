import type { BasicInfoVO } from "@/api/user/basicInfo";
import { taxIdentities } from "@/features/account_opening";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { occupationCodeTable } from "@/ui_kit/pickers/occupations";
import {
  type Editor,
  editAddress,
  editBeneficiary,
  editController,
  editCreditRecord,
  editEmail,
  editOccupation,
  editTaxResidency,
  reuploadIdCard,
} from "./editors";

export interface InfoRow {
  label: string;
  /** The ID number, the mobile numbers and the contact address are masked. */
  value: string;
  /** The full text for copying, if `value` is masked. */
  copied?: string;
  /** The explanation that a tap on the mark beside the label shows. */
  note?: string;
  edit?: Editor;
}

export interface InfoGroup {
  title: string;
  rows: InfoRow[];
}

const UNKNOWN = "暂未填写";
const PHOTO_ROW = "证件照片";

const known = (text: string | undefined) => text || UNKNOWN;

/** Returns `name` for the code `wanted`, and `otherName` for any other code. */
function either(code: string | undefined, wanted: string, name: string, otherName: string): string {
  if (!code) return UNKNOWN;
  return code === wanted ? name : otherName;
}

/** Returns all rows of the page. `registeredMobile` is the number with which the user logs in. */
export function informationGroups(info: BasicInfoVO, registeredMobile: string | undefined): InfoGroup[] {
  return [
    {
      title: "个人信息",
      rows: [
        { label: "姓名", value: known(info.custName) },
        { label: "基金账号", value: known(info.taAccountId) },
        { label: "性别", value: either(info.gender, "1", "男", "女") },
      ],
    },
    {
      title: "证件信息",
      rows: [
        { label: "国籍（地区）", value: either(info.nationality, "CN", "中国", "其他地区") },
        { label: "证件类型", value: either(info.certificateType, "0", "身份证", "其他证件") },
        { label: "证件号码", ...masked(info.certificateNo, "***********") },
        { label: PHOTO_ROW, value: "重新上传", edit: reuploadIdCard },
        { label: "证件有效期", value: known(info.expireDate), edit: reuploadIdCard },
        { label: "住址", value: known(info.address), note: "此处住址信息请以您的身份证上的住址信息为准。" },
      ],
    },
    {
      title: "其他信息",
      rows: [
        { label: "实名认证手机号", ...masked(info.mobile) },
        { label: "注册手机号", ...masked(registeredMobile) },
        { label: "职业", value: known(nameOfCode(occupationCodeTable, info.vocationCode)), edit: editOccupation },
        {
          label: "联系地址(经常居住地)",
          value: maskedAddress(known(info.contactAddress)),
          copied: known(info.contactAddress),
          note: "此处联系地址（经常居住地）信息请以您的实际联系地址（经常居住地）信息为准。",
          edit: editAddress,
        },
        { label: "是否存在不良诚信记录", value: creditRecordOf(info), edit: editCreditRecord },
        { label: "账户控制人", value: controllerOf(info), edit: editController },
        { label: "账户受益人", value: beneficiaryOf(info), edit: editBeneficiary },
        { label: "税收居民身份", value: taxIdentityNameOf(info), edit: editTaxResidency },
        { label: "投资者类型", value: info.professionflag === "1" ? "专业投资者" : "普通投资者" },
        { label: "绑定邮箱", value: known(info.email), edit: editEmail },
      ],
    },
  ];
}

/** Returns the rows as a text for copying, without masks. */
export function copyOf(groups: InfoGroup[]): string {
  const lines = groups
    .flatMap(({ rows }) => rows)
    .filter(({ label }) => label !== PHOTO_ROW)
    .map(({ label, value, copied = value }) => `${label}: ${copied}${label.endsWith("手机号") ? "" : " "}`);
  return lines.join("\n");
}

function masked(text: string | undefined, stars?: string): Pick<InfoRow, "value" | "copied"> {
  return { value: known(InputRules.maskMiddle(text, stars)), copied: known(text) };
}

function maskedAddress(address: string): string {
  return address === UNKNOWN || address.length <= 3 ? address : `${address.slice(0, 3)}*****`;
}

function creditRecordOf({ badCreditRecord, creditRecord }: BasicInfoVO): string {
  if (badCreditRecord === undefined) return UNKNOWN;
  return badCreditRecord ? known(creditRecord) : "否";
}

function controllerOf({ actualCtrlSelf, actualCtrlName }: BasicInfoVO): string {
  return actualCtrlSelf ? "本人" : known(actualCtrlName);
}

function beneficiaryOf({ beneficiarySelf = true, beneficiaryName }: BasicInfoVO): string {
  if (!beneficiaryName) return UNKNOWN;
  return beneficiarySelf ? "本人" : beneficiaryName;
}

function taxIdentityNameOf({ taxesType }: BasicInfoVO): string {
  if (!taxesType) return UNKNOWN;
  return taxIdentities.find((identity) => identity.taxesType === taxesType)?.taxesName ?? "其他身份";
}
