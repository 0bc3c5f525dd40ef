import { expect, test } from "vitest";
import { appInBrowser, placeOf, press, turnWheel } from "./browser";

const app = appInBrowser();
const inView = { visible: true };

test("an investor finds a fund by a part of its name, watches it, and finds it again in the search history", async () => {
  const page = await app.open("/?open=FundSearchPage", { uid: 10001 });
  const field = page.getByPlaceholder("搜索基金名称、代码、基金经理");
  await field.fill("数字经");
  const found = page.getByRole("link", { name: "岚石数字经济混合A(000025)" }).filter(inView);
  await page.getByText("岚石数字经济混合C(000026)").waitFor();
  await page.getByRole("button", { name: "加自选" }).first().click();
  await page.getByRole("button", { name: "取消自选" }).waitFor();
  await found.click();
  await page.getByText("业绩走势").filter(inView).first().waitFor();
  await page.goBack();
  await field.fill("");
  await page.getByText("最近访问基金").waitFor();
  await found.waitFor();
  await press(page, "清除搜索历史");
  await found.waitFor({ state: "detached" });
});

test("the list of all funds scrolls to its top when it is filtered, can be sorted, and opens a fund", async () => {
  const page = await app.open('/?open=TotalFundsPage&args={"investPlanableOnly":false}');
  const rows = page.getByRole("link").filter({ hasText: /\d{6}$/ });
  const beginning = async () => (await rows.first().boundingBox())?.y;
  const { y: top } = await placeOf(rows.first());
  await turnWheel(rows.first(), 3_000);
  await expect.poll(beginning).not.toBe(top);
  await press(page, "筛选");
  await page.getByRole("checkbox", { name: "高风险(R5)" }).click();
  await press(page, "查看基金");
  await page.getByRole("button", { name: "混合型-偏股" }).waitFor({ state: "detached" });
  await expect.poll(beginning).toBe(top);
  const best = await rows.first().textContent();
  await press(page, /^月涨幅/);
  await expect.poll(() => rows.first().textContent()).not.toBe(best);
  await rows.first().click();
  await page.getByText("业绩走势").filter(inView).first().waitFor();
});
