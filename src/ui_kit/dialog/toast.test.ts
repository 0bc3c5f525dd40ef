/*
 * Checks when a toast goes away, by time or by a page change, with fake timers and a page stack
 * reset before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { toastText } from "../../../tests/screen";
import { pageStack } from "../navigation/PageStack";
import { showAlertDialog } from "./alerts";
import { showToast, toast } from "./toast";

beforeEach(() => {
  vi.useFakeTimers();
  pageStack.reset("HomePage", undefined);
});

test("a toast is visible above a dialog, and a long toast stays longer", () => {
  showToast("登录成功");
  showAlertDialog("去认证吗？");
  expect(toastText()).toBe("登录成功");
  vi.advanceTimersByTime(2_000);
  expect(toastText()).toBe("");
  showToast("人机验证已完成,输入交易密码后将继续进行操作！");
  // The short text was gone after 2 seconds; this longer one must outlast 3.5.
  vi.advanceTimersByTime(3_500);
  expect(toastText()).not.toBe("");
});

test("a toast disappears when the user leaves the page, but not when the app itself opens another one", () => {
  const page = pageStack.push("RegisterPage", undefined);
  // The user's action comes before the toast, so neither closing the page nor the later push
  // removes it.
  toast.userActed();
  showToast("注册成功");
  page.close();
  vi.advanceTimersByTime(1_000);
  pageStack.push("RealNameIntroPage", undefined);
  expect(toastText()).toBe("注册成功");
  // Now the action follows the toast, so the next page change clears it.
  toast.userActed();
  pageStack.push("RegisterPage", undefined);
  expect(toastText()).toBe("");
});
