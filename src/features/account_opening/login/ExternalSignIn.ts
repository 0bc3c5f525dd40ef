import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import {
  type ExternalAccount,
  offeredProviders,
  openProvider,
  type Provider,
  receiveExternalAccounts,
} from "./externalAccounts";
import { beginSession, type LoginDone, tokenOf } from "./session";

const clickEvents: Record<Provider, string> = {
  wechat: "WechatLoginClick",
  huawei: "HWLoginClick",
  apple: "AppleIdLoginClick",
};

interface ExternalSignInOptions {
  page: PageHandle<never>;
  hasConsent: () => boolean;
  onDone: LoginDone | undefined;
  /** Called when the login is complete, unless the user had to bind a mobile number first. */
  onLoggedIn: () => void;
}

/** Logs in with an account of WeChat, Huawei or Apple. A user without a mobile number binds one first. */
export class ExternalSignIn {
  constructor(private readonly options: ExternalSignInOptions) {}

  start(): void {
    receiveExternalAccounts(this.options.page, (account) => this.signIn(account));
  }

  get offered(): Provider[] {
    return offeredProviders();
  }

  press(provider: Provider): void {
    Analytics.onEvent(clickEvents[provider]);
    if (this.options.hasConsent()) openProvider(provider);
    else showToast("请您阅读并同意隐私政策,用户协议");
  }

  private signIn(account: ExternalAccount): void {
    submitForm(async () => {
      const user = await logInWith(account);
      if (!isNotEmptyString(user.mobile)) return this.bindMobile(user);
      beginSession(user);
      this.options.onLoggedIn();
    });
  }

  private bindMobile(user: UserInfoVO): void {
    pushPage("BindMobilePage", {
      title: "绑定手机号",
      purpose: "mobileBinding",
      temporaryToken: tokenOf(user),
      onDone: this.options.onDone,
    });
  }
}

function logInWith(account: ExternalAccount): Promise<UserInfoVO> {
  switch (account.provider) {
    case "wechat": {
      const { outHeadImg, ...profile } = account.profile;
      return UserCenterApi.loginWithWeChat({ ...profile, out_head_img: outHeadImg });
    }
    case "huawei":
      return UserCenterApi.loginWithHuawei(account.authorizationCode);
    case "apple":
      return UserCenterApi.loginWithAppleId(account.identityToken, account.userId);
  }
}
