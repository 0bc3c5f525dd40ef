import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser } from "./browser";

const app = appInBrowser();
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true }).last();
const selectedTab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true, selected: true }).last();

async function closeGuide(page: Page): Promise<void> {
  for (const _ of ["first", "second"]) await page.getByRole("button", { name: "我知道了" }).click();
}

async function agree(page: Page): Promise<void> {
  await page.getByRole("button", { name: "同意" }).click();
  await page.getByRole("button", { name: "跳过" }).click();
  await closeGuide(page);
}

test("the first start asks for consent and introduces the app, the next goes straight to the tabs", async () => {
  const page = await app.open();
  await page.getByText("欢迎使用橙舟").waitFor();
  expect(await app.world.requests("")).toEqual([]);
  await page.getByRole("button", { name: "同意" }).click();
  for (const number of [2, 3, 4]) await page.getByRole("button", { name: `第${number}页` }).click();
  const configured = page.waitForResponse(/keyList/);
  await page.getByRole("button", { name: "立即体验" }).click();
  await configured;
  await closeGuide(page);
  // A new user is led to the login page, and may leave it.
  await page.getByText("欢迎来到橙舟").waitFor();
  await page.goBack();
  await tab(page, "理财").click();
  await selectedTab(page, "理财").waitFor();
  expect(await app.world.requests("/user/privacy")).toHaveLength(1);

  await page.reload();
  await tab(page, "社区").waitFor();
  await selectedTab(page, "关注").waitFor();
  expect(await page.getByRole("dialog").count()).toBe(0);
});

test("the app in a browser has the simulated back-end's time", async () => {
  await app.world.change({ clock: "2026-03-20T14:59:00+08:00" });
  const page = await app.open();
  expect(await page.evaluate(() => new Date().toISOString())).toMatch(/^2026-03-20T(06:59|07:00)/);
});

test("refusing the terms closes the app, and the next start asks again", async () => {
  const page = await app.open();
  await page.getByRole("button", { name: "取消" }).click();
  await page.waitForURL("about:blank");
  await page.goBack();
  await page.getByText("欢迎使用橙舟").waitFor();
});

test("an iPhone's app can't close itself, so it keeps asking for consent", async () => {
  const page = await app.open("/?host=ios");
  for (const _ of ["first", "second"]) {
    await page.getByRole("button", { name: "取消" }).click();
    await page.getByText("同意后才能使用橙舟").waitFor();
  }
  await agree(page);
});

test("without a network the app opens all the same", async () => {
  const page = await app.open();
  await agree(page);
  await app.world.reply({ path: "", times: 1_000, drop: true });
  await page.reload();
  await tab(page, "我的").click();
  await selectedTab(page, "我的").waitFor();
});

test("an advert can be skipped, and a tap opens the page that it advertises", async () => {
  const advert = {
    beginImg: "/files/market/splash.svg",
    beginStatus: "EFFECTIV_ING",
    startTime: 0,
    endTime: Date.parse("2099-01-01"),
    waitTime: 60,
    title: "新发基金",
    tip: "了解详情",
    whetherJump: "JUMP_NEW_FUND",
  };
  await app.world.change({ adverts: [advert] });
  const page = await app.open();
  const fetchedAhead = page.waitForResponse(/splash\.svg/);
  await agree(page);
  await fetchedAhead;
  await page.reload();
  await page.getByRole("button", { name: "跳过" }).click();
  await tab(page, "关注").waitFor();

  await page.reload();
  await page.getByRole("button", { name: "了解详情" }).click();
  await page
    .getByText(/募集截止/)
    .first()
    .waitFor();
});

test("an expired login leads to the login page", async () => {
  const page = await app.open();
  await agree(page);
  await app.world.reply({ path: "", times: 1_000, body: { code: "A0230" } });
  await page.reload();
  await page.getByText("你的登录状态已过期，请您重新登录").waitFor();
  await page.getByRole("button", { name: "重新登录" }).click();
  await page.getByText("欢迎来到橙舟").waitFor();
});
