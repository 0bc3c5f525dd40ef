/*
 * Starts a purchase of several funds from a simulated web page inside the app and follows it to
 * the results. The buttons are pressed twice in quick succession, to show that this doesn't order
 * twice.
 */
import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

test("an investor buys several funds that a web page suggests, and sees which one couldn't be bought", async () => {
  // Changes the fund before the app opens, so that its purchase is refused while the other one
  // succeeds.
  await app.world.change({ funds: { "000005": { status: "5" } } });
  const url = new URL("/sites/trade/bridge/", app.origin).href;
  const page = await app.open(`/?open=WebViewPage&args=${encodeURIComponent(JSON.stringify({ url }))}`, { uid: 10001 });
  await page.frameLocator("iframe").locator('[data-do="channel"][data-name="openFundUnionAddWatchList"]').click();
  await button(page, "添加自选并买入").dblclick();
  await fill(page, "岚石创新成长混合A买入金额", "1234.5");
  await page.getByRole("checkbox", { name: /已充分阅读并同意/ }).click();
  await button(page, "买入").dblclick();
  await button(page, "确定").dblclick();
  await page.getByLabel(/^交易密码，已输入0位/).waitFor();
  // Types the six digits twice, so the surplus ones arrive after the password is complete.
  await page.keyboard.type("246810246810");
  await page.getByText("该基金目前暂停申购").waitFor();
  expect(await page.getByText(/^买入(成功|失败)$/).allTextContents()).toEqual(["买入成功", "买入失败"]);
  const orders = await app.world.requests("/trade/batchPurchase");
  // The lengths of both lists must match too: one request with two purchases, of which the second
  // may have any content.
  expect(orders.map(({ body }) => body)).toMatchObject([{ purchaseRequestList: [{ amount: 1234.5 }, {}] }]);
  await press(page, "确定");
  // An introduction covers the tabs when they are opened for the first time, so no tab can be pressed yet.
  await page.getByText("我的", { exact: true }).waitFor();
});
