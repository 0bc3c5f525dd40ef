import { envelopeReply, listReply, recordReply, withData } from "@/core/net/BaseApi";
import { ApiError, type ApiResponseVO, ReplyCode } from "@/core/net/envelope";
import { type RecordOf, record, text, truth } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { get, post } from "./userCentre";

/** A WeChat, Huawei or Apple account with which the user can log in. */
export const ThirdPartyBindingVO = record({
  iconUrl: text,
  loginName: text,
  /** "wechat", "huaweiId" or "appleId". */
  loginNameType: text,
  name: text,
  binded: truth,
});
export type ThirdPartyBindingVO = RecordOf<typeof ThirdPartyBindingVO>;

export const ModifyMobileResultVO = record({ oldMobile: text, mobile: text });
export type ModifyMobileResultVO = RecordOf<typeof ModifyMobileResultVO>;

export const IdentityVerifyResultVO = record({ applySerialNo: text });
export type IdentityVerifyResultVO = RecordOf<typeof IdentityVerifyResultVO>;

const unbindPaths: Record<string, string | undefined> = {
  appleId: "/user/appleId/unbind",
  wechat: "/user/wechat/unbind",
  huaweiId: "/user/huawei/unbind",
};

/**
 * How the user has proved who they are: by a code sent to the old number, or by the trade password. Each proof has its
 * own field in the request.
 */
const proofNames = { accountMobileChange: "applySerialNo", accountMobileChangeByPassword: "tradePasswd" };
export type MobileChangeFlow = keyof typeof proofNames;

export const accountSecurityApi = {
  getBoundThirdParties: (supportHuawei: boolean) =>
    get("/user/bindedThirdparty", listReply(ThirdPartyBindingVO), { supportHuawei }),

  bindHuawei: (authorizationCode: string, unionId: string) =>
    post("/user/huawei/bind", envelopeReply, { authorizationCode, unionId }),

  bindAppleId: (identifyToken: string, appleUserId: string) =>
    post("/user/appleId/bind", envelopeReply, { appleUserId, identifyToken, invitationCode: "" }),

  /** `kind` is the binding's `loginNameType`. Without it nothing is sent. */
  async unbindThirdParty(kind: string | undefined): Promise<ApiResponseVO | undefined> {
    if (!kind) return undefined;
    const path = unbindPaths[kind];
    if (!path) throw new ApiError({ code: ReplyCode.unreadable, message: "暂不支持解绑该账号" });
    return post(path, envelopeReply, {});
  },

  checkNickname: (nickName: string) => get("/user/nickname/check", withData(envelopeReply), { nickName }),

  updateNickname: (nickName: string) => post("/user/socialInfo/update", { fromData: () => "" }, { nickName }),

  /** `identityApplySerialNo` is the result of `verifyIdentity`. Only users with a fund account need it. */
  modifyMobile: (mobile: string, authCode: string, identityApplySerialNo?: string) =>
    post("/user/modifyMobile", recordReply(ModifyMobileResultVO), {
      authCode,
      ...(isNotEmptyString(identityApplySerialNo) && { identityApplySerialNo }),
      mobile,
    }),

  verifyIdentity: (custName: string, certificateNo: string, proof: string, flow: MobileChangeFlow) =>
    post("/user/verifyIdentity", recordReply(IdentityVerifyResultVO), {
      custName,
      certificateNo,
      [proofNames[flow]]: proof,
    }),

  checkCloseStatus: () => get("/user/client/checkCloseStatus", envelopeReply),

  closeAccount: (tradePasswd: string, authCode: string) =>
    post("/user/client/close", envelopeReply, { tradePasswd, authCode }),
};
