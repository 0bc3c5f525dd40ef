import type { Page, Route } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, button, press } from "./browser";

const app = appInBrowser();

async function openWebPage(
  path: string,
  uid?: number,
): Promise<{ page: Page; site: ReturnType<Page["frameLocator"]> }> {
  const url = new URL(`/sites/${path}`, app.origin).href;
  const page = await app.open(`/?open=WebViewPage&args=${encodeURIComponent(JSON.stringify({ url }))}`, { uid });
  return { page, site: page.frameLocator("iframe").last() };
}

const title = (page: Page, name: string) => page.getByRole("heading", { name, exact: true }).waitFor();

test("going back first leads through the pages of a web site, and then out of it", async () => {
  const { page, site } = await openWebPage("trade/bridge/");
  await title(page, "桥接测试");
  await site.getByRole("link", { name: "下一页" }).click();
  await title(page, "第二页");
  await press(page, "返回");
  await title(page, "桥接测试");

  await site.locator('[data-do="action"][data-name="openWindow"]').click();
  await title(page, "资讯");
  await press(page, "返回");
  await site.getByText("openWindow()").waitFor();

  // The browser's back button acts as the phone's back key. It goes back within a web page before it closes the page.
  await site.locator('[data-do="action"][data-name="openWindow"]').click();
  await page.frameLocator("iframe").last().getByText("基金定投").first().waitFor();
  await page.frames().at(-1)?.evaluate('location.hash = "#/FundList"');
  await title(page, "精选基金");
  await page.frames().at(-1)?.evaluate('inviteFriend.postMessage("")');
  await title(page, "沐可兑换");
  // The second tap must not press anything on the page beneath.
  await button(page, "返回").dblclick();
  for (const name of ["精选基金", "资讯"]) {
    await title(page, name);
    await page.goBack();
  }
  await title(page, "桥接测试");
});

test("the panel for sharing a web page closes when the web page closes itself", async () => {
  const { page, site } = await openWebPage("trade/bridge/");
  await site.locator('[data-do="action"][data-name="openWindow"]').click();
  await page.frameLocator("iframe").last().getByText("基金定投").first().waitFor();
  const opened = page.frames().at(-1);
  await opened?.evaluate('share.postMessage(JSON.stringify({ linkTitle: "基金" }))');
  await button(page, "朋友圈").waitFor();
  await opened?.evaluate('closeWindow.postMessage("")');
  await title(page, "桥接测试");
  await button(page, "朋友圈").waitFor({ state: "hidden" });
});

test("a web page learns who has logged in, and shows their data", async () => {
  const { page, site } = await openWebPage("trade/#/TransactionRecord");
  await site.getByRole("button", { name: "立即登录" }).click();
  await page.getByPlaceholder("请输入手机号").fill("13800000001");
  await press(page, "发送验证码");
  await page.getByPlaceholder("请输入验证码").fill("123456");
  await page.getByRole("checkbox").click();
  await press(page, "登录");
  await title(page, "交易流水");
  await site.getByText("交易成功").first().waitFor();
  await page.frames().at(-1)?.evaluate("location.reload()");
  await site.getByText("交易成功").first().click();
  await page.getByText("订单编号").waitFor();
  expect(await page.evaluate(() => location.href)).not.toContain("token");
});

/** Ways in which web pages copy a text. Each function runs in the page. */
const waysToCopy: Record<string, (text: string) => unknown> = {
  "selected in an input": (text) => {
    const field = document.body.appendChild(document.createElement("textarea"));
    field.value = text;
    field.select();
    document.execCommand("copy");
  },
  "selected by a library that stops the event": (text) => {
    const place = document.body.appendChild(document.createElement("span"));
    place.textContent = text;
    place.addEventListener("copy", (event) => event.stopPropagation());
    getSelection()?.selectAllChildren(place);
    document.execCommand("copy");
  },
  "given in place of the selection": (text) => {
    const give = (event: ClipboardEvent) => {
      event.preventDefault();
      event.clipboardData?.setData("text/plain", text);
    };
    document.addEventListener("copy", give, { once: true });
    getSelection()?.selectAllChildren(document.body);
    document.execCommand("copy");
  },
  written: (text) => navigator.clipboard.writeText(text),
  "written as an item": (text) => navigator.clipboard.write([new ClipboardItem({ "text/plain": text })]),
};

test("texts that a web page copies contain no login, and the page can't use the browser's own sharing", async () => {
  const { page, site } = await openWebPage("trade/bridge/", 10001);
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  const bare = `${app.origin}/sites/trade/bridge/`;
  await site.getByRole("button", { name: "复制链接" }).click();
  await expect.poll(copied).toBe(bare);
  const body = site.locator("body");
  const address = await body.evaluate(() => location.href);
  expect(address).toContain("token=session-of-10001");
  for (const [way, copy] of Object.entries(waysToCopy)) {
    await page.frames().at(-1)?.evaluate(copy, `${way}: ${address} {"key":"session-of-10001"}`);
    await expect.poll(copied).toBe(`${way}: ${bare} {"key":"null"}`);
  }
  expect(await body.evaluate(() => "share" in navigator)).toBe(false);
});

test("a web page lists the user's holdings, and opens them in the app", async () => {
  const { page, site } = await openWebPage("trade/#/HybirdHoldingDetail", 10023);
  await site.getByText("岚石远山1号集合资产管理计划").click();
  await press(page, "转换/卖出");
  await site.getByText("转换和卖出由专属顾问").waitFor();
});

test.each([
  ["granted", "拍照", true],
  ["permanentlyDenied", "拍照", false],
  ["permanentlyDenied", "选择", true],
  ["permanentlyDenied", "录像", true],
])(
  "the app asks for the camera before a web page uses it: if the answer is %s, the input %s opens: %s",
  async (answer, input, opens) => {
    const { page, site } = await openWebPage("trade/bridge/");
    await page.evaluate((camera) => Object.assign(window, { simulatedPermissions: { camera } }), answer);
    let opened = 0;
    page.on("filechooser", () => opened++);
    const body = site.locator("body");
    await body.evaluate((element: HTMLElement) => {
      element.onclick = ({ target }) => {
        if (target instanceof HTMLInputElement) element.title += "+";
      };
    });
    await site.getByLabel(input).click();
    await page.getByText("照片权限说明").waitFor();
    expect(opened).toBe(0);
    await page.getByText("照片权限说明").waitFor({ state: "detached" });
    if (opens) await expect.poll(() => opened).toBe(1);
    else await page.getByText("开启相机权限后才能在橙舟中拍照").waitFor();
    expect(await body.evaluate(({ title }: HTMLElement) => title)).toHaveLength(opened);
    await site.getByLabel("选择").click();
    await expect.poll(() => opened).toBe(opens ? 2 : 1);
  },
);

test("an unknown address on a web site shows a button that leads back", async () => {
  const { page, site } = await openWebPage("trade/bridge/");
  await site.locator('[data-do="action"][data-name="openWindow"]').click();
  await site.getByText("基金定投").first().waitFor();
  await page.frames().at(-1)?.evaluate('location.hash = "#/Nowhere"');
  await site.getByText("页面不存在").waitFor();
  await site.getByRole("button", { name: "返回" }).click();
  await title(page, "桥接测试");
});

test.each([
  ["without a network", (route: Route) => route.abort()],
  ["when the server fails", (route: Route) => route.fulfill({ status: 502 })],
])("%s the page offers to try again", async (_, answer) => {
  const { page, site } = await openWebPage("trade/bridge/");
  await title(page, "桥接测试");
  await page.route("**/sites/trade/**", answer);
  await site.locator('[data-do="action"][data-name="openWindow"]').click();
  await page.getByText("网络连接失败，请稍后重试").waitFor();
  await page.unroute("**/sites/trade/**");
  await press(page, "重新加载");
  await title(page, "资讯");
});
