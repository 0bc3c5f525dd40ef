import type { BasicInfoFormVO } from "@/api/user/basicInfo";

/** Somebody other than the user, who controls the account or benefits from it. */
export interface Person {
  name?: string;
  /** Unknown for a beneficiary, because only the form for the account controller has this field. */
  mobile?: string;
  /** A code of `certificateTypes`. */
  idType?: string;
  idNo?: string;
  /** The expiry date of the ID document, "yyyyMMdd". */
  expiry?: string;
  address?: string;
}

/**
 * One of two questions: who controls the account, or who benefits from it. `read` finds the answer in the user's
 * record, and `write` converts it back.
 */
export interface PersonKind {
  heading: string;
  /** The word for the person in messages, such as 实际受益人 (beneficiary). */
  role: string;
  nameHint: string;
  /** The placeholder for the mobile number. If it is missing, the form doesn't ask for a mobile number. */
  mobileHint?: string;
  /** Reads the person from the user's record. `undefined` if it is the user, or if the record has no answer. */
  read: (record: BasicInfoFormVO) => Person | undefined;
  write: (person: Person | undefined) => PersonFormResult;
}

export type PersonFormResult = BasicInfoFormVO & { actualCtrlType?: string };

export const beneficiary: PersonKind = {
  heading: "账户受益人",
  role: "实际受益人",
  nameHint: "请输入账户受益人姓名",
  read: (record) =>
    record.beneficiarySelf === false
      ? {
          name: record.beneficiaryName,
          idType: record.beneficiaryIdType,
          idNo: record.beneficiaryIdNo,
          expiry: record.beneficiaryDate,
          address: record.beneficiaryAddr,
        }
      : undefined,
  write: (person) => ({
    beneficiaryType: "1",
    beneficiarySelf: person === undefined,
    ...(person && {
      beneficiaryIdType: person.idType,
      beneficiaryName: person.name,
      beneficiaryAddr: person.address,
      beneficiaryDate: person.expiry,
      beneficiaryIdNo: person.idNo,
    }),
  }),
};

export const accountController: PersonKind = {
  heading: "账户控制人",
  role: "实际控制人",
  nameHint: "账户控制人姓名",
  mobileHint: "账户控制人手机号",
  read: (record) =>
    record.actualCtrlSelf === false
      ? {
          name: record.actualCtrlName,
          mobile: record.actualCtrlTelNo,
          idType: record.actualCtrlIdType,
          idNo: record.actualCtrlIdNo,
          expiry: record.actualCtrlDate,
          address: record.actualCtrlAddr,
        }
      : undefined,
  write: (person) => ({
    actualCtrlType: "1",
    actualCtrlSelf: person === undefined,
    ...(person && {
      actualCtrlIdType: person.idType,
      actualCtrlName: person.name,
      actualCtrlTelNo: person.mobile,
      actualCtrlAddr: person.address,
      actualCtrlDate: person.expiry,
      actualCtrlIdNo: person.idNo,
    }),
  }),
};
