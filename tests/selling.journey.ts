import type { Locator, Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

function option(page: Page, name: string): Locator {
  return page.getByRole("radio", { name }).filter({ visible: true });
}

/** Opens the form to sell a fund. Two cards hold shares of the fund, and the first card is chosen. */
async function openHolding(page: Page): Promise<void> {
  await press(page, "转换/卖出");
  await chooseHolding(page);
  await page.getByRole("tab", { name: "卖出" }).waitFor();
}

async function chooseHolding(page: Page): Promise<void> {
  await option(page, "江海银行(0001)").click();
  await press(page, "确定");
}

/** Confirms with a double tap, and types the password twice. */
async function confirmHastily(page: Page): Promise<void> {
  await button(page, "确定").dblclick();
  await page.getByLabel(/^交易密码，已输入0位/).waitFor();
  await page.keyboard.type("246810246810");
  await page.getByText("卖出成功").waitFor();
  await page.getByText("可用份额(份)").waitFor({ state: "hidden" });
}

const fund = encodeURIComponent(JSON.stringify({ code: "000003", name: "岚石创新成长混合A" }));

test("an investor sells a third of a holding with one order, and can sell the rest afterwards", async () => {
  const page = await app.open(`/?open=FundDetailPage&args=${fund}`, { uid: 10001 });
  await openHolding(page);
  await option(page, "1/3").click();
  await option(page, "江海银行(0001)").click();
  await confirmHastily(page);
  const sales = await app.world.requests("/trade/redeem");
  expect(sales.map(({ body }) => body)).toMatchObject([{ applyShare: 3526.54, redeemToCashCode: false }]);
  await page.goBack();
  await openHolding(page);
  await page.getByText("最多可卖7,053.07份").waitFor();
});

test("an investor converts shares into another fund, after reading its documents", async () => {
  const page = await app.open(`/?open=FundDetailPage&args=${fund}`, { uid: 10001 });
  await openHolding(page);
  await page.getByRole("tab", { name: "转换" }).click();
  await press(page, "选择转入基金");
  await page.getByRole("tab", { name: "持仓" }).click();
  await press(page, "转入岚石红利优选混合A");
  await fill(page, "转换份额", "100.5");
  await page.getByRole("checkbox", { name: /已充分阅读并同意/ }).click();
  await press(page, "我知道了");
  await confirmHastily(page);
  const conversions = await app.world.requests("/trade/convert");
  expect(conversions.map(({ body }) => body)).toMatchObject([{ applyShare: 100.5, targetCode: "000021" }]);
});

test("an investor converts all shares into the fund that a web page names", async () => {
  const url = new URL("/sites/trade/bridge/", app.origin).href;
  const page = await app.open(`/?open=WebViewPage&args=${encodeURIComponent(JSON.stringify({ url }))}`, { uid: 10001 });
  await page.frameLocator("iframe").locator('[data-name="entryConvert"]').click();
  await chooseHolding(page);
  await page.getByRole("checkbox", { name: /已充分阅读并同意/ }).click();
  await press(page, "我知道了");
  await confirmHastily(page);
  const conversions = await app.world.requests("/trade/convert");
  expect(conversions.map(({ body }) => body)).toMatchObject([{ applyShare: 10579.61, targetCode: "000005" }]);
});
