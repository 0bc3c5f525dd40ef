import { recordReply, successReply } from "@/core/net/BaseApi";
import { integer, type RecordOf, record, truth } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { upperCaseCertificate } from "./certificate";
import { fieldsOf, get, post } from "./userCentre";

export const RegisterCheckVO = record({
  /** The salt for hashing the password. */
  uid: integer,
  register: truth,
});
export type RegisterCheckVO = RecordOf<typeof RegisterCheckVO>;

export interface WeChatProfile {
  accessToken: string;
  gender?: string;
  openId?: string;
  outUserName?: string;
  out_head_img?: string;
  unionId?: string;
}

const user = recordReply(UserInfoVO);

/**
 * The functions that log a user in complete with the user's record, which contains a token. The caller must begin the
 * session with this token.
 */
export const loginApi = {
  checkRegistered: (loginName: string) =>
    get("/register/check", recordReply(RegisterCheckVO), { loginName }, { message: "网络异常,请稍后重试" }),

  /** `passwd` is an SMS code or the hash of the password. */
  login: (loginName: string, passwd: string, loginType: "sms" | "passwd") =>
    post("/user/login", user, { loginType, loginName, passwd }, { loginName, routable: true }),

  loginWithFundAccount: (certificateNo: string, passwd: string, invitationCode?: string) =>
    post("/user/kingdom/idLogin", user, {
      loginName: upperCaseCertificate(certificateNo),
      passwd,
      ...(isNotEmptyString(invitationCode) && { invitationCode }),
    }),

  loginWithHuawei: (authorizationCode: string) => post("/user/huawei/login", user, { authorizationCode }),

  loginWithAppleId: (identifyToken: string, appleUserId: string) =>
    post("/user/appleId/login", user, { identifyToken, appleUserId }),

  loginWithWeChat: (profile: WeChatProfile) =>
    post(
      "/user/wechat/loginWithInfo",
      user,
      fieldsOf(profile, "accessToken", "gender", "openId", "outUserName", "out_head_img", "unionId"),
    ),

  /** Logs in with the mobile carrier's token for the phone's number. */
  loginWithOneTapToken: (umengToken: string) => post("/user/umeng/login", user, { umengToken }),

  logout: () => post("/user/logout", successReply, {}),
};
