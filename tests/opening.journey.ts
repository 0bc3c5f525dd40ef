import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

/** Logs in, and opens the first page of the account opening. */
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

/** Begins the account opening again, like a user who comes back on another day. */
async function reopenIntro(page: Page): Promise<void> {
  await page.goto("/?open=RealNameIntroPage");
  await page.getByRole("checkbox").click();
  await press(page, "下一步");
}

/** Scans both sides of this person's identity card, and goes on to the next page. */
async function scan(page: Page, who: string): Promise<void> {
  await press(page, /^头像面/);
  await press(page, "拍照识别");
  await press(page, new RegExp(`^${who}.*正面`));
  await button(page, /^头像面，已上传/).waitFor();
  await press(page, /^国徽面/);
  await press(page, "拍照识别");
  // The app explains again why it needs the camera, although the user has already allowed it.
  await press(page, "确定");
  await press(page, new RegExp(`^${who}.*背面`));
  await button(page, /^国徽面，已上传/).waitFor();
  await press(page, "下一步");
}

/** Enters a bank card, and the SMS code that confirms it. */
async function proveCard(page: Page, mobile: string): Promise<void> {
  await fill(page, "银行卡号", "6200021001122334452");
  await page.getByText("江海银行，单笔限额:5.0万").waitFor();
  await fill(page, "银行预留手机号", mobile);
  await press(page, "发送验证码");
  await page.getByText("验证码发送成功").waitFor();
  await fill(page, "验证码", "123456");
  await page.getByRole("checkbox").filter({ visible: true }).click();
  await press(page, "下一步");
}

/** Types the password twice. After the first time, the focus moves on by itself. */
async function setTradePassword(page: Page): Promise<void> {
  await fill(page, "交易密码", "135790");
  await page.getByLabel("再次输入交易密码").and(page.locator(":focus")).waitFor();
  await page.keyboard.type("135790");
}

/** Chooses the middle answer to each question. */
async function assessRisk(page: Page): Promise<void> {
  await press(page, "开始测评");
  for (let number = 1; number <= 15; number++) {
    await page.getByText(`${number}/15`, { exact: true }).waitFor();
    // An earlier tap would count as the second half of a double tap on the previous question.
    await page.waitForTimeout(DOUBLE_TAP);
    await page.getByRole(number === 11 ? "checkbox" : "radio", { name: /^C/ }).click();
    if (number === 11) await press(page, "下一题");
  }
  await press(page, "提交");
  await page.getByText("稳健型").waitFor();
  await press(page, "保存测评结果");
  await press(page, "确认");
}

test("a new investor opens a fund account on several days, and finds what they have already filled in", async () => {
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
  await proveCard(page, "13800000002");
  await page.getByLabel("交易密码", { exact: true }).waitFor();

  await reopenIntro(page);
  await press(page, "继续补全");
  await expect.poll(() => page.getByLabel("银行卡号").inputValue()).toBe("6200 0210 0112 2334 452");
  await proveCard(page, "13800000002");
  await setTradePassword(page);
  await press(page, "下一步");
  await page.getByText("恭喜您实名认证成功").waitFor();
  await assessRisk(page);
  await press(page, "我知道了");
  await page.goto("/?open=BankCardManagePage");
  await page.getByText("江海银行(4452)").waitFor();
});

test("an investor whose identity card already has a fund account links that account", async () => {
  const page = await openIntro("13800000002");
  await scan(page, "郑怀瑾");
  await press(page, "立即绑定");
  await press(page, "确定");
  await fill(page, "交易密码", "246810");
  await press(page, "下一步");
  await page.getByRole("heading", { name: "设置交易密码" }).waitFor();
  await setTradePassword(page);
  await press(page, "提交");
  // An introduction covers the tabs when they are opened for the first time, so no tab can be pressed yet.
  await page.getByText("我的", { exact: true }).waitFor();
});
