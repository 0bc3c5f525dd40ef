import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

/** Logs in, and opens the first page of the road. */
async function openIntro(mobile: string): Promise<Page> {
  const page = await app.open("/?open=UserPasswordLogonPage");
  await fill(page, "请输入手机号", mobile);
  await press(page, "发送验证码");
  await page.getByText("验证码发送成功").waitFor();
  await fill(page, "请输入验证码", "123456");
  await page.getByRole("checkbox").click();
  await press(page, "登录");
  await page.getByText("用户登录成功").waitFor();
  await reopenIntro(page);
  return page;
}

/** As on another day. */
async function reopenIntro(page: Page): Promise<void> {
  await page.goto("/?open=RealNameIntroPage");
  await page.getByRole("checkbox").click();
  await press(page, "下一步");
}

/** Holds the named card before the phone's scanner, and goes on with it. */
async function scan(page: Page, who: string): Promise<void> {
  await press(page, /^头像面/);
  await press(page, "拍照识别");
  await press(page, new RegExp(`^${who}.*正面`));
  await button(page, /^头像面，已上传/).waitFor();
  await press(page, /^国徽面/);
  await press(page, "拍照识别");
  // The camera is allowed by now, and the user is only told again what it is for.
  await press(page, "确定");
  await press(page, new RegExp(`^${who}.*背面`));
  await button(page, /^国徽面，已上传/).waitFor();
  await press(page, "下一步");
}

test("a new investor comes from the login to the bank card, on two days and without typing anything twice", async () => {
  const page = await openIntro("13800000002");
  await scan(page, "叶新桐");
  await page.getByText("补充个人信息").waitFor();

  await reopenIntro(page);
  await press(page, "继续补全");
  expect(await page.getByLabel("实名认证用户姓名").inputValue()).toBe("叶新桐");
  await press(page, /^职业/);
  await page.getByText("经济和金融专业人员").click();
  await press(page, "下一步");
  await press(page, "继续填写");
  await page.getByText("OpeningBankCardPage").waitFor();
  for (const text of ["900101199908240449", '"vocationCode": "V12"']) await page.getByText(text).waitFor();

  await reopenIntro(page);
  await press(page, "继续补全");
  await page.getByText("OpeningBankCardPage").waitFor();
});

test("whose card has an account already links that one", async () => {
  const page = await openIntro("13800000002");
  await scan(page, "郑怀瑾");
  await press(page, "立即绑定");
  await press(page, "确定");
  await fill(page, "交易密码", "246810");
  await press(page, "下一步");
  await page.getByText("TAPasswordSetPage").waitFor();
});
