import { recordReply } from "@/core/net/BaseApi";
import { integer, list, type RecordOf, record, text, truth } from "@/core/record";
import { get, post } from "./userCentre";

export const RiskOptionVO = record({
  itemLevel: text,
  /** The score of this answer, as a text such as "2". */
  itemPoint: text,
  itemTitle: text,
  itemValue: text,
});
export type RiskOptionVO = RecordOf<typeof RiskOptionVO>;

export const RiskQuestionVO = record({
  integrityType: text,
  multSelect: text,
  myAnswer: text,
  qAnswer: text,
  qitem: list(RiskOptionVO).leftOut(),
  qno: text,
  qtitle: text,
});
export type RiskQuestionVO = RecordOf<typeof RiskQuestionVO>;

export const RiskPaperVO = record({ riskList: list(RiskQuestionVO).leftOut() });
export type RiskPaperVO = RecordOf<typeof RiskPaperVO>;

export const RiskResultVO = record({
  /** From "01", the most careful type of investor, to "05". */
  riskAbility: text,
  riskAbilityName: text,
  point: text,
  riskExpireDate: text,
  minRisk: truth,
  riskExpired: truth,
  busiDate: text,
  serialNo: integer,
});
export type RiskResultVO = RecordOf<typeof RiskResultVO>;

export const RiskProfileVO = record({
  /** The answers that the user saved last. */
  myAnswer: text,
  busiDate: text,
  serialNo: integer,
  unMatchAipPlan: truth,
});
export type RiskProfileVO = RecordOf<typeof RiskProfileVO>;

export const riskAssessmentApi = {
  getRiskPaper: () => get("/risk/paper", recordReply(RiskPaperVO)),

  /** `answer` and `score` have one value per question, separated by "|". With `preview` the result isn't stored. */
  submitRiskPaper: (answer: string, score: string, preview: boolean) =>
    post("/risk/paper/submit", recordReply(RiskResultVO), { answer, preview, score }),

  getRiskProfile: () => get("/risk/profile", recordReply(RiskProfileVO)),
};
