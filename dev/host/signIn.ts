/*
 * Plays the sign-in services of the phone. Most methods ask which person signs in, and build that
 * service's codes or tokens from the person's key. `people` supplies the two outcomes they share,
 * so a method adds just its ways to cancel or fail. The one-tap login works with mobile numbers
 * instead and lists its own outcomes.
 */
import type { Methods } from "./Phone";

/** The two people who can sign in with WeChat, Huawei or Apple. After a reset, the back-end only knows the first. */
const people = (signIn: (who: "qingshan" | "new") => void) => ({
  passed: { label: "青山（已绑定手机号）", happens: () => signIn("qingshan") },
  new: { label: "新来的人（未绑定）", happens: () => signIn("new") },
});

export const signInMethods: Methods = {
  goThirdPartyLoginWeChat({ emit, ask }) {
    // The ids depend on `who` alone, so a person has the same ones at every sign-in, such as
    // `wechat-qingshan` and `union-wechat-qingshan`.
    const signIn = (who: string) =>
      emit("weChatLogin", {
        openid: `wechat-${who}`,
        unionid: `union-wechat-${who}`,
        name: who === "new" ? "新来的人" : "青山",
        gender: "男",
        iconurl: "",
        accessToken: `token-wechat-${who}`,
        refreshToken: `refresh-wechat-${who}`,
        expiration: "7200",
        loginType: "wechat",
        language: "zh_CN",
        country: "中国",
        province: "上海",
        city: "上海",
      });
    // Refusing sends no event, unlike cancelling the Huawei login.
    ask("goThirdPartyLoginWeChat", {
      title: "微信登录",
      text: "橙舟申请使用你的昵称和头像",
      outcomes: { ...people(signIn), cancelled: { label: "拒绝" } },
    });
  },

  hwAccountLogin({ emit, ask }) {
    const signIn = (who: string) =>
      emit("hwAccountLogin", {
        result: "success",
        successCode: `huawei-${who}`,
        successUnionId: `union-huawei-${who}`,
      });
    // Shares its event name with the success, so the two differ by `result`. Cancelling counts as
    // a failure too, with a code of its own.
    const fail = (errorCode: string) => emit("hwAccountLogin", { result: "failed", errorCode });
    ask("hwAccountLogin", {
      title: "华为账号登录",
      outcomes: {
        ...people(signIn),
        cancelled: { label: "取消", happens: () => fail("2012") },
        failed: { label: "服务出错", happens: () => fail("8") },
      },
    });
  },
  // Must exist although it does nothing: the host answers a method that it can't find with the
  // error `unknown-method`.
  removeHwLogin() {},

  goqlosignapp({ emit, ask }) {
    const signIn = (who: string) =>
      emit("appleToken", { appleToken: `token-apple-${who}`, appleUserId: `apple-${who}` });
    ask("goqlosignapp", { title: "通过 Apple 登录", outcomes: { ...people(signIn), cancelled: { label: "取消" } } });
  },

  goVerfiyToken({ emit, ask }) {
    // The token contains the mobile number itself after `onetap-`, so the number can be read back
    // from it.
    const signIn = (mobile: string) => emit("umengTokenLogin", { verifyToken: `onetap-${mobile}` });
    // Cancelling and a failed check both send `cancelLogin` and differ only in `cancelmsg`.
    // Choosing another way to register has its own event.
    ask("goVerfiyToken", {
      title: "本机号码一键登录",
      outcomes: {
        passed: { label: "138 0000 0001（已注册）", happens: () => signIn("13800000001") },
        new: { label: "139 0000 0099（未注册）", happens: () => signIn("13900000099") },
        other: { label: "其他方式注册", happens: () => emit("backOtherRegister") },
        cancelled: { label: "取消", happens: () => emit("cancelLogin", { cancelmsg: "700000" }) },
        failed: { label: "运营商认证失败", happens: () => emit("cancelLogin", { cancelmsg: "600011" }) },
      },
    });
  },
};
