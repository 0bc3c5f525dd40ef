import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, button, fill, press } from "./browser";

const app = appInBrowser();
const address = (name: string, args: object) => `/?open=${name}&args=${encodeURIComponent(JSON.stringify(args))}`;

/** Agrees to the documents. The summary can only be confirmed after some seconds. */
async function consent(page: Page): Promise<void> {
  await page.getByRole("checkbox").filter({ visible: true }).click();
  await press(page, "我知道了");
  await page.getByRole("checkbox", { checked: true }).filter({ visible: true }).waitFor();
}

async function confirm(page: Page): Promise<void> {
  await page.getByLabel("交易密码，已输入0位，共6位").waitFor();
  await page.keyboard.type("246810");
}

test("a plan is set up from its fund's page", async () => {
  const page = await app.open(address("FundDetailPage", { code: "000003", name: "岚石创新成长混合A" }), { uid: 10001 });
  await press(page, "定投");
  await fill(page, "买入金额", "500");
  await press(page, /^定投周期/);
  await press(page, "确认");
  await page.getByText(/首次扣款日为2026-04-01/).waitFor();
  await consent(page);
  await button(page, "确定").dblclick();
  await confirm(page);
  await button(page, "确定").waitFor({ state: "hidden" });
  expect(await app.world.requests("/aip/addAip")).toMatchObject([
    { body: { amount: 500, investCycle: 0, investCycleValue: "01", firstInvestDate: "2026-04-01" } },
  ]);
});

test("a plan is changed, and ended", async () => {
  const page = await app.open(address("AIPManagerPage", { initialTab: 1 }), { uid: 10001 });
  await press(page, /岚石沪深300ETF联接A/);
  await press(page, "修改");
  await fill(page, "买入金额", "350");
  await consent(page);
  await press(page, "确定");
  await confirm(page);
  await button(page, "确定").waitFor({ state: "hidden" });
  await page.goBack();
  await page.getByText(/^每周三定投350\.00元/).waitFor();
  await button(page, "终止").dblclick();
  await button(page, "确认终止").dblclick();
  await confirm(page);
  await button(page, "终止").waitFor({ state: "hidden" });
  await page.goBack();
  await page.getByText("查看已终止的定投(2)").waitFor();
  expect(await app.world.requests("/aip/modifyAipStatus")).toMatchObject([{ body: { aipStatus: 2 } }]);
});
