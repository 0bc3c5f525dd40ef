import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import { isNotEmptyString } from "@/core/text";
import { VerifyResultVO } from "./registration";
import { post } from "./userCentre";

/** The purposes under which an existing user sets a password anew: lost, and changed. */
const withoutInvitation = ["2", "3"];

export const loginPasswordApi = {
  resetLoginPassword: ({
    mobile,
    passwd,
    applySerialNo,
    invitationCode,
    purpose,
  }: {
    mobile: string;
    passwd: string;
    applySerialNo?: string;
    invitationCode?: string;
    purpose: string;
  }) =>
    post(
      "/user/passwd/reset",
      recordReply(VerifyResultVO),
      {
        applySerialNo,
        mobile,
        passwd,
        ...(isNotEmptyString(invitationCode) && !withoutInvitation.includes(purpose) && { invitationCode }),
      },
      { routable: true, loginName: mobile },
    ),

  modifyLoginPassword: (newPasswd: string, oldPasswd: string) =>
    post("/user/passwd/modify", withData(envelopeReply), { oldPasswd, newPasswd }),

  verifyLoginPassword: (mobile: string, passwd: string) =>
    post("/user/passwd/verify", withData(envelopeReply), { mobile, passwd }),
};
