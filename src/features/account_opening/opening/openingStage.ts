import type { OpeningDraftVO } from "@/api/user/opening";

/** The steps at which a kept draft is taken up again. */
export const OpeningStage = { idCard: 1, personalInfo: 2, bankCard: 3 } as const;
export type OpeningStage = (typeof OpeningStage)[keyof typeof OpeningStage];

type DraftField = keyof OpeningDraftVO;

const identity: DraftField[] = [
  "custName",
  "certificateNo",
  "expireDate",
  "address",
  "birthday",
  "gender",
  "idCardBackPath",
  "idCardFrontPath",
];

/** The first answer that is missing decides where the user goes on. */
const answers: { field: DraftField; unset: OpeningStage }[] = [
  { field: "vocationCode", unset: OpeningStage.idCard },
  { field: "contactAddress", unset: OpeningStage.idCard },
  { field: "creditRecord", unset: OpeningStage.idCard },
  { field: "badCreditRecord", unset: OpeningStage.personalInfo },
  { field: "taxesType", unset: OpeningStage.idCard },
  { field: "selfControll", unset: OpeningStage.personalInfo },
  { field: "actualCtrlSelf", unset: OpeningStage.personalInfo },
  { field: "beneficiarySelf", unset: OpeningStage.personalInfo },
];

export function openingStage(draft: OpeningDraftVO | undefined): OpeningStage {
  if (!draft?.historyIdCard || identity.some((field) => !draft[field])) return OpeningStage.idCard;
  if (!draft.historyUserBasicsInfo) return OpeningStage.personalInfo;
  for (const { field, unset } of answers) {
    if (draft[field] === undefined) return unset;
    if (draft[field] === "") return OpeningStage.personalInfo;
  }
  return OpeningStage.bankCard;
}
