import { expect, test } from "vitest";
import { appInBrowser, press } from "./browser";

const app = appInBrowser();

test("an investor sees through which companies a fund is held, how it performed, and its daily profits", async () => {
  const args = encodeURIComponent(JSON.stringify({ code: "000003", name: "岚石创新成长混合A" }));
  const page = await app.open(`/?open=HoldingDetailPage&args=${args}`, { uid: 10001 });
  await page.getByRole("tab", { name: "海岳证券" }).click();
  await page.getByText("第三方(海岳证券)-持仓金额").waitFor();
  await press(page, "展开持仓详情");
  await page.getByText("持仓成本价").waitFor();
  await page.getByRole("tab", { name: "业绩走势" }).click();
  await page.getByRole("tab", { name: "近三月" }).click();
  await page.getByText("近三月:").waitFor();

  await page.getByRole("link", { name: "收益明细" }).click();
  await press(page, "今年来收益(元)");
  await press(page, "近一周收益");
  await press(page, "近一周收益(元)");
  await press(page, "收起");
  await page.getByText("近一年收益").waitFor({ state: "detached" });
  await expect.poll(() => page.getByText(/^2026-03-\d\d$/).count()).toBe(5);
});
