import type { OpeningDraftVO } from "@/api/user/opening";

/** The steps at which the user can continue a saved draft. */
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

/**
 * The first missing answer decides where the user continues: at the step `unset` if the draft lacks the field, and at
 * `personalInfo` if the field is empty.
 */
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
