import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

test("a purchase is sent only once, however quickly the investor taps", async () => {
  const args = encodeURIComponent(JSON.stringify({ code: "000003" }));
  const page = await app.open(`/?open=PurchasePage&args=${args}`, { uid: 10001 });
  await page.getByText("岚石创新成长混合A").waitFor();
  await fill(page, "买入金额", "60000");
  await page.getByText("汇款到账截止时间").waitFor();
  await fill(page, "买入金额", "1234.5");
  await page.getByText("预估费用").waitFor();
  await page.getByRole("checkbox", { name: /已充分阅读并同意/ }).click();
  await press(page, "我知道了");
  await button(page, "确定").dblclick();
  await page.getByText("1,234.5元").waitFor();
  await page.keyboard.type("246810246810");
  await page.getByText("买入成功").waitFor();
  await page.getByText("买入金额", { exact: true }).waitFor({ state: "hidden" });
  const purchases = await app.world.requests("/trade/purchase");
  expect(purchases.map(({ body }) => body)).toMatchObject([{ amount: 1234.5, buyChannel: "0" }]);
});
