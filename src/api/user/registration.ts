import { envelopeReply, recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { fieldsOf, post } from "./userCentre";

/** What a passed check gives to the steps that follow it. */
export const VerifyResultVO = record({
  bankSerialNo: text,
  applySerialNo: text,
  loginName: text,
  complete: truth,
  accessToken: text,
});
export type VerifyResultVO = RecordOf<typeof VerifyResultVO>;

/** What a mobile number or a certificate is bound to. */
export const ClientBindInfoVO = record({ bindable: truth, register: truth, mobile: text, bankCardAuthed: truth });
export type ClientBindInfoVO = RecordOf<typeof ClientBindInfoVO>;

/**
 * The binding calls go with the temporary token of a sign-in by WeChat, Apple or Huawei whose user has no
 * mobile number yet.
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
