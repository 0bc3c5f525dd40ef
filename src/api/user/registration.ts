import { envelopeReply, recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { fieldsOf, post } from "./userCentre";

/**
 * The result of a step such as checking an SMS code. The next step sends its `applySerialNo` or `bankSerialNo` as a
 * proof.
 */
export const VerifyResultVO = record({
  bankSerialNo: text,
  applySerialNo: text,
  loginName: text,
  complete: truth,
  accessToken: text,
});
export type VerifyResultVO = RecordOf<typeof VerifyResultVO>;

/** Whether a mobile number or an ID number belongs to an account already. */
export const ClientBindInfoVO = record({ bindable: truth, register: truth, mobile: text, bankCardAuthed: truth });
export type ClientBindInfoVO = RecordOf<typeof ClientBindInfoVO>;

/**
 * `temporaryToken` belongs to a user who has logged in, such as with WeChat, but has no mobile number yet. Their
 * session only begins after they have bound a number, so these requests send this token instead of the session's.
 */
export const registrationApi = {
  registerByMobile: (mobile: string, authCode: string, invitationCode?: string) =>
    post(
      "/register/create",
      recordReply(VerifyResultVO),
      {
        authCode,
        regName: mobile,
        regType: "mobile",
        ...(isNotEmptyString(invitationCode) && { invitationCode }),
      },
      { routable: true, loginName: mobile },
    ),

  getBindInfo: (mobile: string, temporaryToken?: string) =>
    post(
      "/user/bindInfo",
      recordReply(ClientBindInfoVO),
      { loginName: mobile, loginNameType: "mobile" },
      { authorization: temporaryToken || undefined },
    ),

  bindMobile: (
    {
      invitationCode,
      ...account
    }: {
      applySerialNo?: string;
      mobile: string;
      passwd: string;
      clientNo?: string;
      invitationCode?: string;
    },
    temporaryToken: string,
  ) =>
    post(
      "/user/bindMobile",
      envelopeReply,
      {
        ...fieldsOf(account, "applySerialNo", "mobile", "passwd", "clientNo"),
        ...(isNotEmptyString(invitationCode) && { invitationCode }),
      },
      { authorization: temporaryToken },
    ),

  bindRegisteredMobile: (account: { mobile: string; authCode: string; clientNo?: string }, temporaryToken: string) =>
    post("/user/bindRegisteredMobile", envelopeReply, fieldsOf(account, "authCode", "clientNo", "mobile"), {
      authorization: temporaryToken,
    }),
};
