import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, fill, press } from "./browser";

const app = appInBrowser();

/** Opens the login page and agrees to the terms. */
async function openLogin(): Promise<Page> {
  const page = await app.open("/?open=UserPasswordLogonPage");
  await page.getByRole("checkbox").click();
  return page;
}

test("a new investor registers after a captcha, and can replace a forgotten password", async () => {
  const page = await openLogin();
  const mobile = "13912345678";
  await page.getByRole("link", { name: "注册" }).click();
  await page.getByRole("checkbox").filter({ visible: true }).click();
  await fill(page, "请输入手机号", mobile);
  await app.world.reply({ path: "/user/send", body: { code: "A0302", msg: "请先完成智能认证" } });
  await press(page, "发送验证码");
  await page.getByText("通过", { exact: true }).click();
  await page.getByText("验证码发送成功").waitFor();
  await fill(page, "请输入验证码", "123456");
  await press(page, "下一步");
  for (const label of ["输入登录密码", "再次输入密码"]) await fill(page, label, "orange2025");
  await press(page, "完成");
  await page.getByText("注册成功").waitFor();

  const later = await openLogin();
  await later.getByRole("button", { name: "忘记密码?" }).click();
  await fill(later, "请输入手机号", mobile);
  await press(later, "发送验证码");
  await later.getByText("验证码发送成功").waitFor();
  await fill(later, "请输入验证码", "123456");
  await press(later, "下一步");
  for (const label of ["输入登录密码", "再次输入密码"]) await fill(later, label, "orange2026");
  await press(later, "完成");
  await later.getByText("修改成功").waitFor();
});

test("after a network failure the buttons work again, and the typed text is still there", async () => {
  const page = await openLogin();
  await fill(page, "请输入手机号", "13800000001");
  await app.world.reply({ path: "/user/send", status: 502 });
  await press(page, "发送验证码");
  await page.getByText("发送短信请求失败，请您稍后重试").waitFor();
  await press(page, "发送验证码");
  await page.getByText("验证码发送成功").waitFor();
  // The field for the code has the focus after the code was sent.
  await page.keyboard.type("123456");
  await app.world.reply({ path: "/user/login", status: 502 });
  await press(page, "登录");
  await press(page, "我知道了");
  expect(await page.getByLabel("请输入验证码").inputValue()).toBe("123456");
  await press(page, "登录");
  await page.getByText("用户登录成功").waitFor();
});
