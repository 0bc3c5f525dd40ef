import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import { isNotEmptyString } from "@/core/text";
import { VerifyResultVO } from "./registration";
import { fieldsOf, post } from "./userCentre";

export const loginPasswordApi = {
  /**
   * Replaces a forgotten login password, or sets the first one of a new user. Only new users send an `invitationCode`.
   */
  resetLoginPassword: ({
    invitationCode,
    ...account
  }: {
    applySerialNo?: string;
    mobile: string;
    passwd: string;
    invitationCode?: string;
  }) =>
    post(
      "/user/passwd/reset",
      recordReply(VerifyResultVO),
      {
        ...fieldsOf(account, "applySerialNo", "mobile", "passwd"),
        ...(isNotEmptyString(invitationCode) && { invitationCode }),
      },
      { routable: true, loginName: account.mobile },
    ),

  modifyLoginPassword: (newPasswd: string, oldPasswd: string) =>
    post("/user/passwd/modify", withData(envelopeReply), { oldPasswd, newPasswd }),

  verifyLoginPassword: (mobile: string, passwd: string) =>
    post("/user/passwd/verify", withData(envelopeReply), { mobile, passwd }),
};
