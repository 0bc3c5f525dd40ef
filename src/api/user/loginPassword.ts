import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import { isNotEmptyString } from "@/core/text";
import { VerifyResultVO } from "./registration";
import { userCentre } from "./userCentre";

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
    userCentre.call(
      { method: "POST", path: "/user/passwd/reset", reply: recordReply(VerifyResultVO), routable: true },
      {
        applySerialNo,
        mobile,
        passwd,
        ...(isNotEmptyString(invitationCode) && !withoutInvitation.includes(purpose) && { invitationCode }),
      },
      { loginName: mobile },
    ),

  modifyLoginPassword: (newPasswd: string, oldPasswd: string) =>
    userCentre.call(
      { method: "POST", path: "/user/passwd/modify", reply: withData(envelopeReply) },
      { oldPasswd, newPasswd },
    ),

  verifyLoginPassword: (mobile: string, passwd: string) =>
    userCentre.call(
      { method: "POST", path: "/user/passwd/verify", reply: withData(envelopeReply) },
      { mobile, passwd },
    ),
};
