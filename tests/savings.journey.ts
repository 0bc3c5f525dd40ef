import { expect, test } from "vitest";
import { appInBrowser, fill, press } from "./browser";

const app = appInBrowser();

test("a user sees their savings and can hide them, and the next user sees nothing of them", async () => {
  const page = await app.open("/?open=HomePage");
  for (const _ of ["first", "second"]) await press(page, "我知道了");
  const logIn = async (mobile: string) => {
    await page.getByRole("checkbox").filter({ visible: true }).click();
    await fill(page, "请输入手机号", mobile);
    await press(page, "发送验证码");
    await page.getByText("验证码发送成功").waitFor();
    await fill(page, "请输入验证码", "123456");
    await press(page, "登录");
  };
  // On a new phone, the app opens the login page by itself.
  await logIn("13800000001");
  await page.getByRole("tab", { name: "我的" }).click();
  await page.getByText("青山", { exact: true }).waitFor();
  const total = page.getByText(/^2\d\d,\d{3}\.\d\d$/).filter({ visible: true });
  await total.waitFor();
  await press(page, "隐藏金额");
  await page.getByText("******").first().waitFor();
  expect(await total.count()).toBe(0);

  await app.world.reply({ path: "/retail/member/info", body: { code: "A0230" } });
  await press(page, "相关协议");
  await page.getByText("用户服务协议").waitFor();
  await page.goBack();
  await press(page, "重新登录");
  await logIn("13800000002");
  await page.getByText("新禾", { exact: true }).waitFor();
  await expect.poll(() => page.getByText("0.00").count()).toBe(4);
  expect(await page.getByText("资产分布").count()).toBe(0);
});
