import type { Methods } from "./Phone";

const WECHAT_USERS = {
  known: { openid: "wechat-qingshan", name: "青山", gender: "男" },
  new: { openid: "wechat-new", name: "新来的人", gender: "女" },
};

/** Signing in with another account. The back-end knows the first of each kind, the second is new to it. */
export const signInMethods: Methods = {
  goThirdPartyLoginWeChat({ emit, ask }) {
    const signIn = (user: (typeof WECHAT_USERS)["known"]) =>
      emit("weChatLogin", {
        ...user,
        unionid: `union-${user.openid}`,
        accessToken: `token-${user.openid}`,
        refreshToken: `refresh-${user.openid}`,
        iconurl: "",
        country: "中国",
        province: "上海",
        city: "上海",
        language: "zh_CN",
        loginType: "wechat",
        expiration: "7200",
      });
    ask("goThirdPartyLoginWeChat", {
      title: "微信登录",
      text: "橙舟申请使用你的昵称和头像",
      outcomes: {
        passed: { label: "青山（已绑定手机号）", happens: () => signIn(WECHAT_USERS.known) },
        new: { label: "新来的人（未绑定）", happens: () => signIn(WECHAT_USERS.new) },
        cancelled: { label: "拒绝" },
      },
    });
  },

  hwAccountLogin({ emit, ask }) {
    const signIn = (who: string) =>
      emit("hwAccountLogin", {
        result: "success",
        successCode: `huawei-${who}`,
        successUnionId: `union-huawei-${who}`,
      });
    const fail = (errorCode: string) => emit("hwAccountLogin", { result: "failed", errorCode });
    ask("hwAccountLogin", {
      title: "华为账号登录",
      outcomes: {
        passed: { label: "青山（已绑定手机号）", happens: () => signIn("qingshan") },
        new: { label: "新来的人（未绑定）", happens: () => signIn("new") },
        cancelled: { label: "取消", happens: () => fail("2012") },
        failed: { label: "服务出错", happens: () => fail("8") },
      },
    });
  },
  removeHwLogin() {},

  goqlosignapp({ emit, ask }) {
    const signIn = (who: string) =>
      emit("appleToken", { appleToken: `token-apple-${who}`, appleUserId: `apple-${who}` });
    ask("goqlosignapp", {
      title: "通过 Apple 登录",
      outcomes: {
        passed: { label: "青山（已绑定手机号）", happens: () => signIn("qingshan") },
        new: { label: "新来的人（未绑定）", happens: () => signIn("new") },
        cancelled: { label: "取消" },
      },
    });
  },

  goVerfiyToken({ emit, ask }) {
    const signIn = (mobile: string) => emit("umengTokenLogin", { verifyToken: `onetap-${mobile}` });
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
