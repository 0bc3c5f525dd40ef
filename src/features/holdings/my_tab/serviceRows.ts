import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openOnlineService } from "@/ui_kit/onlineService";
import type { MenuRow } from "@/ui_kit/views/MenuCard";
import { openRewardMall } from "@/web/webPages";

/** Returns the rows of the menu that every user has. */
export function serviceRows(onSettingsClosed: () => void): MenuRow[] {
  return [
    { title: "设置", open: () => pushPage("SettingsPage").then(onSettingsClosed) },
    { title: "在线客服", open: openOnlineService },
    { title: "我的邀请", open: openInvitations },
    { title: "我的收藏", open: () => pushPage("MyCollectionsPage") },
  ];
}

function openInvitations(): void {
  Analytics.onEvent("UserCenterEntryMyInviteClick");
  openRewardMall();
}
