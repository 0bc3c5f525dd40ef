import { UserCenterApi } from "@/api/user/UserCenterApi";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Whether the user may pay from a wallet of the digital yuan. The switch limits that to some users. */
export async function offersDigitalYuan(): Promise<boolean> {
  const { supportDigialYuan, digitalYuanGrayMobiles = [] } = await UserCenterApi.getGlobalConfig();
  return !supportDigialYuan || digitalYuanGrayMobiles.includes(sessionStore.user?.mobile ?? "");
}

/** Completes with what the guide closes with: a text about the wallet, or nothing. */
export function openWalletGuide(parameters: Record<string, string>): Promise<unknown> {
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return pushPage("WebViewPage", {
    url: `${addresses.tradeSite}/#/EcnyGuideBankCard?${query.join("&")}`,
    title: "绑定数字人民币钱包",
  });
}
