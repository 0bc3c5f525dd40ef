import type { EntranceItemVO } from "@/api/user/configuration";
import { debugPrint } from "@/core/log";
import { isNotEmptyString } from "@/core/text";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openWebPage } from "@/web/webPages";

/** The pages that a banner can open by their name, besides `FundDetailPage`. */
const pagesByName = ["PersonalUserInformationPage", "PersonalUpdateAddressPage", "UserPasswordLogonPage"] as const;

/** Opens the page of a tapped banner. Calls `onWebPage` if the page is a web page. */
export function openBanner({ actionType, url, routerMap }: EntranceItemVO, onWebPage?: () => void): void {
  if (!isNotEmptyString(actionType) || !isNotEmptyString(url)) {
    debugPrint("参数设置异常！无法完成跳转逻辑");
  } else if (actionType === "activity") {
    openPageOfBanner(url, routerMap);
  } else if (actionType === "url") {
    openWebPage(url);
    onWebPage?.();
  }
}

function openPageOfBanner(name: string, [code, fundName = ""]: string[] = []): void {
  if (name === "FundDetailPage") {
    if (isNotEmptyString(code)) pushPage("FundDetailPage", { code, name: fundName });
    return;
  }
  const page = pagesByName.find((candidate) => candidate === name);
  if (page) pushPage(page);
}
