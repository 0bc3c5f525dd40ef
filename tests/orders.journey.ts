import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();

test("an investor buys, finds the order and cancels it", async () => {
  const fund = encodeURIComponent(JSON.stringify({ code: "000003", name: "岚石创新成长混合A" }));
  const page = await app.open(`/?open=HoldingDetailPage&args=${fund}`, { uid: 10001 });
  await press(page, "买入");
  await fill(page, "买入金额", "1234.5");
  await page.getByText("预估费用").waitFor();
  await page.getByRole("checkbox", { name: /已充分阅读并同意/ }).click();
  await press(page, "我知道了");
  await press(page, "确定");
  await page.getByLabel("交易密码，已输入0位，共6位").waitFor();
  await page.keyboard.type("246810");
  await page.getByRole("heading", { name: "买入申请已受理" }).waitFor();
  await press(page, "返回");
  await page.getByRole("link", { name: "交易流水" }).click();
  await press(page, /^买入.*1,234\.50元\s*待确认$/);
  await button(page, "撤单").dblclick();
  await page.getByLabel("交易密码，已输入0位，共6位").waitFor();
  await page.keyboard.type("246810246810");
  await page.getByRole("heading", { name: "买入已撤单" }).waitFor();
  expect(await app.world.requests("/trade/cancel")).toHaveLength(1);
  await page.goBack();
  await button(page, /^买入.*1,234\.50元\s*已撤单$/).waitFor();
});
