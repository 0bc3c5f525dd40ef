/*
 * Makes the simulated server demand a captcha and checks that the app stays usable after the user
 * closes it. The prepared replies must be set before the step that sends the request, and
 * `appeared` must pass before the next press counts.
 */
import { test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();
const needed = { code: "A0302", msg: "请先完成智能认证" };

/** Completes after the time in which a touch doesn't count, because the captcha may still be appearing. */
const appeared = () => new Promise((resolve) => setTimeout(resolve, 1_100));

test("a user who closes a captcha finds a page that they can use at once", async () => {
  const form = await app.open("/?open=UserPasswordLogonPage");
  await fill(form, "请输入手机号", "13800000001");
  await app.world.reply({ path: "/user/send", body: needed });
  await press(form, "发送验证码");
  await form.getByText("关闭", { exact: true }).click();
  await form.getByLabel("加载中").waitFor({ state: "hidden" });
  await appeared();
  await press(form, "发送验证码");
  await form.getByText("验证码发送成功").waitFor();
});

test.each(["touch", "keyboard"])("a press by %s after a closed captcha can open the next one", async (way) => {
  // The first of the two replies meets the page's own loading and the second meets the reload, so
  // a captcha appears each time. After "通过", the bank cards load normally.
  await app.world.reply({ path: "/user/payment/binded", times: 2, body: needed });
  const page = await app.open("/?open=BankCardManagePage", { uid: 10001 });
  await page.getByText("关闭", { exact: true }).click();
  await button(page, "重新加载").waitFor();
  await appeared();
  if (way === "touch") await press(page, "重新加载");
  else await button(page, "重新加载").press("Enter");
  await page.getByText("通过", { exact: true }).click({ timeout: 5_000 });
  await page.getByText("江海银行").first().waitFor({ timeout: 5_000 });
});
