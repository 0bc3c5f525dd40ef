import { recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text } from "@/core/record";
import { VerifyResultVO } from "./registration";
import { post } from "./userCentre";

export const SmsSendResultVO = record({ serialNo: text });
export type SmsSendResultVO = RecordOf<typeof SmsSendResultVO>;

/** What an SMS code is for, with the back-end's number for it. */
const sendPurposes = {
  registration: "0",
  /** The first mobile number of a user who has logged in with a fund account, WeChat, Huawei or Apple. */
  mobileBinding: "1",
  loginPasswordRecovery: "2",
  accountClosing: "4",
  /** A new mobile number for the fund account. */
  accountMobileChange: "5",
  /** A new mobile number for a user without a fund account. */
  loginMobileChange: "5",
  login: "7",
  trade: "8",
  tradePasswordRecovery: "9",
};
const verifyPurposes = { ...sendPurposes, loginMobileChange: "login_modify_mobile" };

export type SmsPurpose = keyof typeof sendPurposes;

export const smsCodesApi = {
  sendSmsCode: (mobile: string, purpose: SmsPurpose) =>
    post("/user/send", recordReply(SmsSendResultVO), { mobile, sendPurpose: sendPurposes[purpose] }),

  verifySmsCode: (mobile: string, authCode: string, purpose: SmsPurpose) =>
    post("/user/verify", recordReply(VerifyResultVO), { mobile, authCode, sendPurpose: verifyPurposes[purpose] }),
};
