import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, button, press } from "./browser";

const app = appInBrowser();
const AMOUNT = /^持仓总资产 [\d,]+\.\d\d$/;
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });

test("the first tab shows what the savings are worth, and hides it at a tap", async () => {
  const page = await app.open("/?open=HomePage", { uid: 10001 });
  for (const _ of ["first", "second"]) await press(page, "我知道了");
  await press(page, AMOUNT);
  await button(page, "持仓总资产 已隐藏").waitFor();
  expect(await page.getByText("******", { exact: true }).count()).toBe(2);
});

test("returning to the tab 理财 reloads its own web page, but not that of 高端理财", async () => {
  const page = await app.open("/?open=HomePage", { uid: 10001 });
  for (const _ of ["first", "second"]) await press(page, "我知道了");
  const shows = (text: string) => page.frameLocator("iframe:visible").getByText(text, { exact: true }).waitFor();
  const frames = () => page.frames().filter((frame) => /spareCash|PrivatePlacement/.test(frame.url()));
  await tab(page, "理财").click();
  await shows("更多活期产品");
  const [cash, highEnd] = ["spareCash", "PrivatePlacement"].map((name) =>
    frames().find((frame) => frame.url().includes(name)),
  );
  await tab(page, "高端理财").click();
  await shows("联系专属顾问");
  await tab(page, "理财").first().click();
  await shows("更多活期产品");
  expect(frames()).toContain(highEnd);
  expect(frames()).not.toContain(cash);
});
