import type { WeChatAccount } from "@/api/user/WeChatBindApi";
import { isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { readHmsCoreSupport, readWeChatInstalled } from "@/core/store/preferences";
import { hideLoading, showLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

export type Provider = "wechat" | "huawei" | "apple";

/** The account with which the user has signed in at WeChat, Huawei or Apple. */
export type ExternalAccount =
  | { provider: "wechat"; profile: WeChatAccount }
  | { provider: "huawei"; authorizationCode: string; unionId: string }
  | { provider: "apple"; identityToken: string; userId: string };

const methods: Record<Provider, string> = {
  wechat: "goThirdPartyLoginWeChat",
  huawei: "hwAccountLogin",
  apple: "goqlosignapp",
};

/** Huawei's error code if the user has closed the sign-in page. */
const CANCELLED = "2012";
/** In milliseconds. Huawei's sign-in page takes about this long to open. A loading overlay covers the app meanwhile. */
const HUAWEI_OPENS_WITHIN = 2_100;

/** Returns the providers whose accounts this phone supports. */
export function offeredProviders(): Provider[] {
  const wechat: Provider[] = !isIos || readWeChatInstalled() ? ["wechat"] : [];
  if (isIos) return [...wechat, "apple"];
  return readHmsCoreSupport() === "0" ? [...wechat, "huawei"] : wechat;
}

/** Opens the provider's own page. The phone's native code sends the result as an event (`receiveExternalAccounts`). */
export function openProvider(provider: Provider): void {
  if (provider === "huawei") {
    const overlay = showLoading();
    setTimeout(() => overlay.dismiss(), HUAWEI_OPENS_WITHIN);
  }
  NativeBridgeApi.tell(methods[provider]);
}

/**
 * Calls `onSignedIn` for each account with which the user signs in while `page` is on top. Shows failures of Huawei's
 * sign-in.
 */
export function receiveExternalAccounts(page: PageHandle<never>, onSignedIn: (account: ExternalAccount) => void): void {
  page.onNativeMessage(({ replyMap }) => {
    // After a double tap there are two events. The second is ignored if the first has already opened another page.
    const read = page.isOnTop() ? readers[String(replyMap?.methodname)] : undefined;
    if (!read) return false;
    const account = read((key) => (typeof replyMap?.[key] === "string" ? replyMap[key] : ""));
    if (account) onSignedIn(account);
    return true;
  });
}

type Reader = (value: (key: string) => string) => ExternalAccount | undefined;

/** Functions that read the account from an event of the phone, by the event's name. */
const readers: Partial<Record<string, Reader>> = {
  weChatLogin(value) {
    const profile = {
      accessToken: value("accessToken"),
      gender: value("gender"),
      openId: value("openid"),
      outUserName: value("name"),
      outHeadImg: value("iconurl"),
      unionId: value("unionid"),
    };
    return profile.accessToken ? { provider: "wechat", profile } : undefined;
  },

  hwAccountLogin(value) {
    hideLoading();
    const authorizationCode = value("successCode");
    if (value("result") === "success" && authorizationCode) {
      return { provider: "huawei", authorizationCode, unionId: value("successUnionId") };
    }
    showToast(value("errorCode") === CANCELLED ? "用户授权已取消" : "服务异常,请稍后重试");
    return undefined;
  },

  appleToken(value) {
    const identityToken = value("appleToken");
    return identityToken ? { provider: "apple", identityToken, userId: value("appleUserId") } : undefined;
  },
};
