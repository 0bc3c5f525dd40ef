import { deviceIdentity } from "@/core/device/identity";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { sessionStore } from "@/core/store/SessionStore";
import { logOut } from "@/features/account_opening";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { MenuRow } from "@/ui_kit/views/MenuCard";
import { clearCaches } from "./caches";

export const accountSettings: MenuRow[] = [
  { title: "账户安全设置", open: () => openOwn("AccountSecurityPage") },
  { title: "消息设置", open: () => openOwn("MessageSettingsPage") },
  { title: "热门基金提示", open: () => pushPage("HotFundTipSettingsPage") },
];

export const services: MenuRow[] = [
  { title: "意见反馈", open: openFeedback },
  { title: "遇到问题", open: () => pushPage("HelpVideoListPage") },
  { title: "清理缓存", open: () => clearCaches("清理缓存成功") },
  { title: "关于橙舟", open: () => pushPage("AboutPage") },
  { title: "个性化选项", open: () => pushPage("RecommendationSettingsPage") },
];

/** Opens a page about the user's account, or the login page for a guest. */
function openOwn(name: "AccountSecurityPage" | "MessageSettingsPage"): void {
  pushPage(sessionStore.isLoggedIn ? name : "UserPasswordLogonPage");
}

function openFeedback(): void {
  const user = sessionStore.isLoggedIn ? sessionStore.user : undefined;
  const id = user?.uid === undefined ? deviceIdentity() : String(user.uid);
  NativeBridgeApi.tell("gotucao", [user?.userName || "橙舟用户", id]);
}

/** Logs out, and closes the page at once. No success message appears if the user has logged in again meanwhile. */
export function endSession(page: PageHandle<void>): void {
  logOut().then(
    () => sessionStore.isLoggedIn || showToast("退出登录成功"),
    () => undefined,
  );
  page.close();
}
