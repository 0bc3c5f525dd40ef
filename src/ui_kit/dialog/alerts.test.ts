import { afterEach, expect, test } from "vitest";
import { ApiError } from "@/core/net/envelope";
import { dialogText, pressInDialog } from "../../../tests/screen";
import { showErrorPrompt, showFailure, showLoginExpiredDialog } from "./alerts";
import { dialogLayer } from "./DialogLayer";

afterEach(() => {
  for (const { builder } of dialogLayer.dialogs) builder.dismiss();
});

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

test("a page keeps silent about an expired login while a new one is offered", () => {
  const expired = new ApiError({ code: "A0230", message: "登录已过期", level: 0 });
  showLoginExpiredDialog("请您重新登录", () => {});
  showFailure(expired);
  expect(dialogText()).toContain("请您重新登录");
  pressInDialog("暂不登录");
  showFailure(expired);
  expect(dialogText()).toContain("登录已过期");
});
