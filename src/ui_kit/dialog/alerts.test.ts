import { expect, test, vi } from "vitest";
import { ApiError } from "@/core/net/envelope";
import { dialogText, pressInDialog } from "../../../tests/screen";
import { showAlertDialog, showErrorPrompt, showFailure, showLoginExpiredDialog } from "./alerts";
import { dialogLayer } from "./DialogLayer";
import { withLoading } from "./loading";

test.each([
  ["A1102", 0, "alert"],
  ["A1102", -1, "toast"],
  ["E1102", -1, "alert"],
  ["e1102", -1, "alert"],
  ["", 3, "toast"],
  [undefined, 3, "toast"],
])("a failure with the code %j and the level %i is told by an %s", (code, level, kind) => {
  showErrorPrompt("余额不足", code, { level });
  expect(dialogText()).toBe(kind === "alert" ? "余额不足我知道了" : "");
});

test("of several alerts the last is seen, on the barrier of the first", () => {
  for (const message of ["去认证吗？", "登录已过期"]) showAlertDialog(message, { leftText: "好" });
  const open = () => dialogLayer.visible.filter(({ isClosing }) => !isClosing);
  const places = () => open().map((dialog) => dialogLayer.placeOf(dialog));
  expect(places()).toEqual([
    { isBehind: true, isInFront: false },
    { isBehind: false, isInFront: true },
  ]);
  pressInDialog("好");
  expect(places()).toEqual([{ isBehind: false, isInFront: false }]);
  expect(dialogText()).toContain("去认证吗？");
});

test("of two taps on a button only the first acts, as the dialog is closing then", () => {
  const act = vi.fn();
  const dialog = showAlertDialog("去认证吗？");
  for (const _ of [1, 2]) dialog.closeThen(act);
  expect(act).toHaveBeenCalledOnce();
  dialog.show().closeThen(act);
  expect(act).toHaveBeenCalledTimes(2);
});

test("a page tells of an expired login by the offer of a new one, also where that was declined", () => {
  const expired = new ApiError({ code: "A0230", message: "登录已过期", level: 0 });
  showLoginExpiredDialog("请您重新登录", () => {});
  showFailure(expired);
  expect(dialogText()).toContain("请您重新登录");
  pressInDialog("暂不登录");
  showFailure(expired);
  expect(dialogText()).toContain("重新登录");
});

test("the loading overlay doesn't blink between two requests", async () => {
  await withLoading(async () => {});
  const { length } = dialogLayer.dialogs;
  await withLoading(async () => expect(dialogLayer.dialogs).toHaveLength(length));
});
