import type { ActivityVO } from "@/api/user/membership";
import { customerServiceLink } from "@/core/config/settings";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import { openWeChatMiniProgram } from "@/web/share/nativeShares";
import { openRewardMall, openWebPage } from "@/web/webPages";

const INVITATION = "pages/invite/my_invite_page";

/** The site of the customer service, whose pages only open in WeChat. */
const weChatSupport = new URL(customerServiceLink).origin;

/** Opens an activity's page if the user may take part. Otherwise says why not. */
export function openActivity(activity: ActivityVO): void {
  const { actionType, activityLink } = activity;
  if (actionType === "url") openLink(activity);
  else if (actionType === "activity" && activityLink === INVITATION) openInvitation();
}

function openLink({ activityLink: link, activityName, userPower, unqualifiedUserMsg }: ActivityVO): void {
  if (!link) showToast("查询活动异常,请稍后重试");
  else if (!qualifies(userPower)) showToast(unqualifiedUserMsg || "无参与资格,如有问题请联系客服确认");
  else if (link.includes(weChatSupport)) openWeChatMiniProgram(link);
  else openWebPage(link, activityName);
}

function openInvitation(): void {
  if (sessionStore.isLoggedIn && sessionStore.user) openRewardMall();
  else showToast("登录后可查看我的邀请好友");
}

/** Whether the user may take part. "0" admits everybody, "1" logged-in users, "2" and "3" users who can trade. */
function qualifies(userPower: string | undefined): boolean {
  const { isLoggedIn, user } = sessionStore;
  switch (userPower) {
    case "0":
      return true;
    case "1":
      return isLoggedIn;
    case "2":
    case "3":
      return isLoggedIn && AccountGate.accountStateOf(user) === AccountState.ready;
    default:
      return false;
  }
}
