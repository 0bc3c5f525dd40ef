import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { openWeChatMiniProgram } from "@/web/share/nativeShares";
import { openRewardMall, openWebPage } from "@/web/webPages";
import type { HomeArguments } from "./HomeArguments";

/** Opens the page that a tapped advert leads to. */
export function handleRouteJump({ whetherJump, productCode, productName, webLink, title }: HomeArguments): void {
  switch (whetherJump) {
    case "JUMP_FUND":
      if (isNotEmptyString(productCode) && isNotEmptyString(productName)) {
        pushPage("FundDetailPage", { code: productCode, name: productName });
      }
      break;
    case "JUMP_NEW_FUND":
      pushPage("NewFundListPage");
      break;
    case "JUMP_WEB":
      if (isNotEmptyString(webLink)) openAdvertisedPage(webLink, title);
      break;
    case "INVITE_USER":
      if (sessionStore.isLoggedIn) openRewardMall();
      break;
    case "JUMP_WECHAT_MINI":
      if (isNotEmptyString(webLink)) openWeChatMiniProgram(webLink);
      break;
  }
}

function openAdvertisedPage(url: string, title?: string): void {
  openWebPage(url, title);
  if (url.includes("viphome")) {
    Analytics.onEvent("ActivityJumpVipHome", { uid: sessionStore.user?.uid ?? null, jumpType: "splash" });
  }
}

export function showRegisterRewardDialog(): void {
  showAlertDialog("注册任务完成,恭喜您获得5沐可", { leftText: "我知道了", singleColor: AppColors.brandRed });
}

export function showOpenAccountRewardDialog(): void {
  showAlertDialog("开户任务完成,恭喜您获得10沐可", {
    leftText: "我知道了",
    rightText: "去看看",
    onRight: openRewardMall,
  });
}
