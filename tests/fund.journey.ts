import { expect, test } from "vitest";
import { appInBrowser, press, turnWheel } from "./browser";

const app = appInBrowser();

test("an investor reads about a fund, and opens the form to buy it", async () => {
  const args = encodeURIComponent(JSON.stringify({ code: "000003", name: "岚石创新成长混合A" }));
  const page = await app.open(`/?open=FundDetailPage&args=${args}`, { uid: 10001 });
  await page.getByText("近一年涨跌幅").waitFor();
  await expect.poll(() => page.getByText("***").count()).toBe(3);
  await press(page, "显示金额");
  await expect.poll(() => page.getByText("***").count()).toBe(0);

  await page.getByRole("tab", { name: "成立以来" }).click();
  await page.getByText(/^成立以来:\+/).waitFor();
  await turnWheel(page.getByRole("img", { name: /^走势图/ }), 600);
  await page.getByRole("tab", { name: "基金档案" }).click();
  const archive = page.getByRole("button", { name: "基金档案" });
  await expect.poll(async () => (await archive.boundingBox())?.y).toBeLessThan(150);
  await page.getByRole("tab", { name: "基金档案", selected: true }).waitFor();

  await press(page, "买入");
  await page.getByLabel("买入金额", { exact: true }).waitFor();
});
