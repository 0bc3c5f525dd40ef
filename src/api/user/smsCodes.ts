import { recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text } from "@/core/record";
import { VerifyResultVO } from "./registration";
import { post } from "./userCentre";

export const SmsSendResultVO = record({ serialNo: text });
export type SmsSendResultVO = RecordOf<typeof SmsSendResultVO>;

/** The back-end's purposes for those of the pages; the others are the same on both sides. */
const sendPurposes: Record<string, string> = {
  "9": "1",
  "11": "1",
  "13": "1",
  "14": "1",
  "16": "1",
  "12": "9",
  "15": "10",
  "5_mobile": "5",
  "5_pwd": "5",
  login_modify_mobile: "5",
};
const verifyPurposes: Record<string, string> = { ...sendPurposes, login_modify_mobile: "login_modify_mobile" };

export const smsCodesApi = {
  sendSmsCode: (mobile: string, purpose: string) =>
    post("/user/send", recordReply(SmsSendResultVO), { mobile, sendPurpose: sendPurposes[purpose] ?? purpose }),

  verifySmsCode: (mobile: string, authCode: string, purpose: string) =>
    post("/user/verify", recordReply(VerifyResultVO), {
      mobile,
      authCode,
      sendPurpose: verifyPurposes[purpose] ?? purpose,
    }),
};
