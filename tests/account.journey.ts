/*
 * Plays two journeys through the account's security pages in a real browser, against simulated
 * servers that start afresh for each test. The steps depend on each other, because each page opens
 * only after the one before has accepted its input.
 */
import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

test("an investor proves their identity, changes the mobile number, and logs in with the new one", async () => {
  const page = await app.open("/?open=SettingsPage", { uid: 10001 });
  await press(page, "账户安全设置");
  await button(page, /^修改手机号/).click();
  await page.getByRole("radio", { name: "可接收短信验证码", exact: true }).click();
  await press(page, "下一步");
  await fill(page, "验证码", "123456");
  await press(page, "下一步");
  await fill(page, "姓名", "林青山");
  await fill(page, "实名认证时使用的证件号码", "900101198806120038");
  await press(page, "下一步");
  await fill(page, "手机号", "13911112222");
  await press(page, "发送验证码");
  // The countdown shows that the code has been sent. The digits are then typed without naming a
  // field, so the code's input must already have the focus.
  await button(page, /^已发送\d+s$/).waitFor();
  await page.keyboard.type("123456");
  await press(page, "下一步");
  await page.getByText("手机号修改成功,请重新登录").waitFor();
  // The change has ended the session, so the steps from here on belong to the login page and use
  // the new number.
  await page.getByRole("checkbox").click();
  await fill(page, "请输入手机号", "13911112222");
  await press(page, "发送验证码");
  await page.getByText("验证码发送成功").waitFor();
  await page.keyboard.type("123456");
  await press(page, "登录");
  await page.getByText("用户登录成功").waitFor();
});

test("an investor who has forgotten the trade password sets a new one after proving a bank card", async () => {
  const page = await app.open("/?open=AccountSecurityPage", { uid: 10017 });
  await press(page, "修改交易密码");
  await page.getByLabel("当前交易密码").fill("246810");
  await press(page, "完成");
  // A locked password can't be changed with the old one, so the journey goes back and proves the
  // identity instead.
  await page.getByText("交易密码已锁定").waitFor();
  await page.goBack();
  await press(page, "忘记交易密码");
  await fill(page, "姓名", "方若谷");
  await fill(page, "实名认证时使用的证件号码", "900101199404280359");
  await press(page, "下一步");
  await fill(page, "尾号0017的完整银行卡号", "6200020000000000017");
  await fill(page, "该银行卡预留手机号", "13800000017");
  await press(page, "下一步");
  await fill(page, "验证码", "123456");
  await press(page, "下一步");
  for (const label of ["交易密码", "再次输入交易密码"]) await fill(page, label, "135790");
  await press(page, "提交");
  await page.getByText("交易密码修改成功").waitFor();
  // Exactly one request shows that the new password wasn't submitted twice.
  expect(await app.world.requests("/user/passwd/resetTradePasswd")).toHaveLength(1);
});
