import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { NativeReply } from "@/core/host/NativeHost";
import { readHmsCoreSupport, readWeChatInstalled } from "@/core/store/preferences";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { hideLoading, showLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { SmsPurpose } from "./arguments";
import { enter, type LoginDone, tokenOf } from "./enter";

export type Provider = "wechat" | "huawei" | "apple";

/** How each provider is asked through the host, and what its users are told apart by later. */
const providers: Record<Provider, { event: string; method: string; purpose: SmsPurpose }> = {
  wechat: { event: "WechatLoginClick", method: "goThirdPartyLoginWeChat", purpose: "14" },
  huawei: { event: "HWLoginClick", method: "hwAccountLogin", purpose: "16" },
  apple: { event: "AppleIdLoginClick", method: "goqlosignapp", purpose: "9" },
};

/** The user closed the provider's own page. */
const CANCELLED = "2012";
/** Until the provider's own page is there. */
const HUAWEI_OPENS_WITHIN = 2_100;

export interface ExternalSignInOptions {
  page: PageHandle<never>;
  hasConsent: () => boolean;
  onDone: LoginDone | undefined;
  /** The login is complete. */
  onEntered: () => void;
}

/**
 * Logs in with an account of WeChat, Huawei or Apple. The host runs the provider's page and answers with an event;
 * the back-end turns that into a session, or first wants a mobile number for it.
 */
export class ExternalSignIn {
  constructor(private readonly options: ExternalSignInOptions) {}

  start(): void {
    this.options.page.onNativeMessage((message) => this.onNativeMessage(message));
  }

  get offered(): Provider[] {
    const wechat: Provider[] = !isIos || readWeChatInstalled() ? ["wechat"] : [];
    if (isIos) return [...wechat, "apple"];
    return readHmsCoreSupport() === "0" ? [...wechat, "huawei"] : wechat;
  }

  press(provider: Provider): void {
    const { event, method } = providers[provider];
    Analytics.onEvent(event);
    if (!this.options.hasConsent()) {
      showToast("请您阅读并同意隐私政策,用户协议");
      return;
    }
    if (provider === "huawei") {
      const overlay = showLoading();
      setTimeout(() => overlay.dismiss(), HUAWEI_OPENS_WITHIN);
    }
    NativeBridgeApi.tell(method);
  }

  private onNativeMessage({ replyMap }: NativeReply): boolean {
    // After a double tap there are two answers, and the first has led on already.
    if (!this.options.page.isOnTop()) return false;
    const value = (key: string) => (typeof replyMap?.[key] === "string" ? replyMap[key] : "");
    switch (replyMap?.methodname) {
      case "weChatLogin":
        this.signInWithWeChat(value);
        return true;
      case "hwAccountLogin":
        this.signInWithHuawei(value);
        return true;
      case "appleToken":
        this.signIn("apple", () => UserCenterApi.loginWithAppleId(value("appleToken"), value("appleUserId")));
        return true;
      default:
        return false;
    }
  }

  private signInWithWeChat(value: (key: string) => string): void {
    if (!isNotEmptyString(value("accessToken"))) return;
    this.signIn("wechat", () =>
      UserCenterApi.loginWithWeChat({
        accessToken: value("accessToken"),
        gender: value("gender"),
        openId: value("openid"),
        outUserName: value("name"),
        out_head_img: value("iconurl"),
        unionId: value("unionid"),
      }),
    );
  }

  private signInWithHuawei(value: (key: string) => string): void {
    hideLoading();
    const code = value("successCode");
    if (value("result") === "success" && code) this.signIn("huawei", () => UserCenterApi.loginWithHuawei(code));
    else showToast(value("errorCode") === CANCELLED ? "用户授权已取消" : "服务异常,请稍后重试");
  }

  private signIn(provider: Provider, request: () => Promise<UserInfoVO>): void {
    submitForm(async () => {
      const user = await request();
      if (!isNotEmptyString(user.mobile)) return this.bindMobile(provider, user);
      enter(user);
      this.options.onEntered();
    });
  }

  private bindMobile(provider: Provider, user: UserInfoVO): void {
    pushPage("BindMobilePage", {
      title: "绑定手机号",
      purpose: providers[provider].purpose,
      temporaryToken: tokenOf(user),
      onDone: this.options.onDone,
    });
  }
}
