import { beforeEach, expect, test, vi } from "vitest";
import { toastText } from "../../../tests/screen";
import { pageStack } from "../navigation/PageStack";
import { showAlertDialog } from "./alerts";
import { hideLoading, showLoading } from "./loading";
import { showToast } from "./toast";

beforeEach(() => {
  vi.useFakeTimers();
  pageStack.reset("HomePage", undefined);
});

test("a dialog takes the place of a toast, the loading overlay leaves it", () => {
  showToast("登录成功");
  showLoading();
  hideLoading();
  expect(toastText()).toBe("登录成功");
  showAlertDialog("去认证吗？");
  expect(toastText()).toBe("");
});

test("what a page has told goes with it, unless it was about the page's end", () => {
  const page = pageStack.push("RegisterPage", undefined);
  showToast("注册成功");
  page.close();
  expect(toastText()).toBe("注册成功");
  showToast("密码错误");
  vi.advanceTimersByTime(1_000);
  pageStack.push("RegisterPage", undefined);
  expect(toastText()).toBe("");
});
