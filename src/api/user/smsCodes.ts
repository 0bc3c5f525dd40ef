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
  /** For changing the mobile number of a user with a fund account: for codes to the old and to the new number. */
  accountMobileChange: "5",
  /** For changing the mobile number of a user without a fund account. Only the new number gets a code. */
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
