import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import { isNotEmptyString } from "@/core/text";
import { VerifyResultVO } from "./registration";
import { fieldsOf, post } from "./userCentre";

/** The values of `purpose` for users who already have an account: "2" for a lost password, "3" for a change. */
const withoutInvitation = ["2", "3"];

export const loginPasswordApi = {
  resetLoginPassword({
    invitationCode,
    purpose,
    ...account
  }: {
    applySerialNo?: string;
    mobile: string;
    passwd: string;
    invitationCode?: string;
    purpose: string;
  }) {
    const isInvited = isNotEmptyString(invitationCode) && !withoutInvitation.includes(purpose);
    return post(
      "/user/passwd/reset",
      recordReply(VerifyResultVO),
      { ...fieldsOf(account, "applySerialNo", "mobile", "passwd"), ...(isInvited && { invitationCode }) },
      { routable: true, loginName: account.mobile },
    );
  },

  modifyLoginPassword: (newPasswd: string, oldPasswd: string) =>
    post("/user/passwd/modify", withData(envelopeReply), { oldPasswd, newPasswd }),

  verifyLoginPassword: (mobile: string, passwd: string) =>
    post("/user/passwd/verify", withData(envelopeReply), { mobile, passwd }),
};
