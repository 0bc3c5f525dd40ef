/*
 * Checks that an expired login leads to a single offer to log in again, and that the offer goes
 * away once the user has logged in. The first test goes through real API calls to a simulated
 * server, the second opens the dialog directly.
 */
import { expect, test } from "vitest";
import { launchApi } from "@/api/market/launch";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { setLoginExpiredNotice } from "@/core/net/LoginExpiry";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { dialogText, openPages, pressInDialog } from "../../tests/screen";
import { worldAt } from "../../tests/world";
import { offerNewLogin } from "./loginExpired";

test("a login that expires while several services answer is told once", async () => {
  setLoginExpiredNotice(offerNewLogin);
  resetToPage("HomePage");
  sessionStore.setToken("token");
  await worldAt(location.origin).reply({ path: "", times: 3, body: { code: "A0230", msg: "登录已过期" } });
  // All three requests start before any is awaited, so each is answered with the expiry. Their
  // failures also go to `showFailure`, which mustn't add a second dialog.
  const calls = [UserCenterApi.getDictionary(), UserCenterApi.getMemberInfo(), launchApi.getBeginPage()];
  for (const call of await Promise.allSettled<unknown>(calls)) if (call.status === "rejected") showFailure(call.reason);
  expect(sessionStore.isLoggedIn).toBe(false);
  expect(dialogLayer.visible).toHaveLength(1);
  pressInDialog("重新登录");
  expect(openPages()).toEqual(["HomePage", "UserPasswordLogonPage"]);
});

test("the offer of a new login ends with a login by another way", async () => {
  offerNewLogin("登录已过期");
  expect(dialogText()).toContain("登录已过期");
  eventBus.fire(new LoginStateEvent("user_logon"));
  // Lets pending microtasks run before the dialog is read again.
  await Promise.resolve();
  expect(dialogText()).toBe("");
});
