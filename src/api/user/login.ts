import { type Endpoint, recordReply, successReply } from "@/core/net/BaseApi";
import { integer, type RecordOf, record, truth } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { upperCaseCertificate } from "./certificate";
import { userCentre } from "./userCentre";

export const RegisterCheckVO = record({
  /** The salt of the password's hash. */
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

function login(path: string, more: Partial<Endpoint<UserInfoVO>> = {}): Endpoint<UserInfoVO> {
  return { method: "POST", path, reply: recordReply(UserInfoVO), ...more };
}

/** All logins complete with the user's record, whose token is the caller's to put into the session. */
export const loginApi = {
  checkRegistered: (loginName: string) =>
    userCentre.call(
      {
        method: "GET",
        path: "/register/check",
        reply: recordReply(RegisterCheckVO),
        message: "网络异常,请稍后重试",
      },
      { loginName },
    ),

  /** `passwd` is an SMS code or the hash of the password. */
  login: (loginName: string, passwd: string, loginType: "sms" | "passwd") =>
    userCentre.call(login("/user/login", { routable: true }), { loginType, loginName, passwd }, { loginName }),

  loginWithFundAccount: (certificateNo: string, passwd: string, invitationCode?: string) =>
    userCentre.call(login("/user/kingdom/idLogin"), {
      loginName: upperCaseCertificate(certificateNo),
      passwd,
      ...(isNotEmptyString(invitationCode) && { invitationCode }),
    }),

  loginWithHuawei: (authorizationCode: string) => userCentre.call(login("/user/huawei/login"), { authorizationCode }),

  loginWithAppleId: (identifyToken: string, appleUserId: string) =>
    userCentre.call(login("/user/appleId/login"), { identifyToken, appleUserId }),

  loginWithWeChat: (profile: WeChatProfile) => userCentre.call(login("/user/wechat/loginWithInfo"), { ...profile }),

  /** With the token of the carrier's one-tap login. */
  loginWithOneTapToken: (umengToken: string) => userCentre.call(login("/user/umeng/login"), { umengToken }),

  logout: () => userCentre.call({ method: "POST", path: "/user/logout", reply: successReply }, {}),
};
