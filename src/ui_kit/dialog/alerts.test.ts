/*
 * Checks how failures, alerts, the offer of a new login and the loading overlay reach the user.
 * The tests drive the real dialog layer, event bus and page stack, and read the result from the
 * dialog's text, the layer's lists or the open pages.
 */
import { expect, test, vi } from "vitest";
import { eventBus } from "@/core/EventBus";
import { LoginExpiredEvent, LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { BaseApi, successReply } from "@/core/net/BaseApi";
import { sessionStore } from "@/core/store/SessionStore";
import { dialogText, openPages, pressInDialog } from "../../../tests/screen";
import { worldAt } from "../../../tests/world";
import { pushPage, resetToPage } from "../navigation/navigation";
import { Loader } from "../state/Loader";
import { showAlertDialog, showErrorPrompt, showFailure } from "./alerts";
import { dialogLayer } from "./DialogLayer";
import { withLoading } from "./loading";

// A code containing an E in either case forces an alert even at level -1. Other codes need a level
// of at least 0, and without a code even level 3 gives a toast.
test.each([
  ["A1102", 0, "alert"],
  ["A1102", -1, "toast"],
  ["E1102", -1, "alert"],
  ["e1102", -1, "alert"],
  ["", 3, "toast"],
  [undefined, 3, "toast"],
])("a failure with the code %j and the level %i is shown as %s", (code, level, kind) => {
  // The expected text is the message followed directly by the button's label; a toast leaves the
  // dialog text empty.
  showErrorPrompt("余额不足", code, { level });
  expect(dialogText()).toBe(kind === "alert" ? "余额不足我知道了" : "");
});

test("only the last of several alerts is visible, and only the first darkens the page", () => {
  for (const message of ["去认证吗？", "登录已过期"]) showAlertDialog(message, { leftText: "好" });
  // A closing dialog can stay in `visible` while it fades out, so it is filtered out here.
  const open = () => dialogLayer.visible.filter(({ isClosing }) => !isClosing);
  const places = () => open().map((dialog) => dialogLayer.placeOf(dialog));
  expect(places()).toEqual([
    { isBehind: true, isInFront: false },
    { isBehind: false, isInFront: true },
  ]);
  // Both alerts have this button; the press reaches the front one, and the earlier alert then
  // stands alone with its own barrier.
  pressInDialog("好");
  expect(places()).toEqual([{ isBehind: false, isInFront: false }]);
  expect(dialogText()).toContain("去认证吗？");
});

test("a second tap on a dialog's button does nothing, because the dialog is already closing", () => {
  const act = vi.fn();
  const dialog = showAlertDialog("去认证吗？");
  for (const _ of [1, 2]) dialog.closeThen(act);
  expect(act).toHaveBeenCalledOnce();
  // Showing the same builder again makes its buttons work once more.
  dialog.show().closeThen(act);
  expect(act).toHaveBeenCalledTimes(2);
});

test("an expired login is reported once, and again only when the user does something that needs a login", async () => {
  resetToPage("HomePage");
  const world = worldAt(location.origin);
  const service = new BaseApi(`${location.origin}/api/`);
  const ask = (path: string) => service.call({ method: "GET", path, reply: successReply });
  const expired = { code: "A0230", msg: "登录已过期" };
  sessionStore.setToken("token");
  // This request starts before the others but is awaited only after the offer was declined, so its
  // failure must not open the offer again.
  await world.reply({ path: "/late", held: true, body: expired });
  await world.reply({ path: "/test", times: 5, body: expired });
  const late = ask("/late").catch(showFailure);
  // Both requests fail at about the same time, and the second finds the offer already in front.
  await Promise.all([ask("/test").catch(showFailure), ask("/test").catch(showFailure)]);
  expect(dialogLayer.visible).toHaveLength(1);
  pressInDialog("暂不登录");
  await world.settle();
  await late;
  const page = new Loader({ life: new Lifetime(), load: () => ask("/test"), onFailed: showFailure });
  // `renew` must stay silent after the refusal, while `load` below brings the offer back.
  await page.renew();
  expect(dialogText()).toBe("");
  await page.load();
  // A push message may open another page above the dialog that offers a new login.
  pushPage("MessageCenterPage");
  await page.load();
  pressInDialog("重新登录");
  // No login page was open to return to, so one is pushed, and only once although the offer was
  // made again.
  expect(openPages()).toEqual(["HomePage", "MessageCenterPage", "UserPasswordLogonPage"]);
});

test("the offer of a new login closes when the user logs in another way", async () => {
  eventBus.fire(new LoginExpiredEvent("登录已过期"));
  // Gives the listeners a microtask to react before the text is read.
  await Promise.resolve();
  expect(dialogText()).toContain("登录已过期");
  eventBus.fire(new LoginStateEvent("user_logon"));
  await Promise.resolve();
  expect(dialogText()).toBe("");
});

test("the loading overlay doesn't blink between two requests", async () => {
  await withLoading(async () => {});
  const { length } = dialogLayer.dialogs;
  // Runs while the second overlay is up. Had it been added beside the first, the count would be
  // one higher.
  await withLoading(async () => expect(dialogLayer.dialogs).toHaveLength(length));
});
