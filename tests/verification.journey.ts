import { expect, test } from "vitest";
import { appInBrowser, button, placeOf, press, touchscreenOf, turnWheel } from "./browser";

const app = appInBrowser();
const section = encodeURIComponent(JSON.stringify({ section: "交易确认" }));

test("a trade password can be typed with two thumbs whose touches overlap", async () => {
  const page = await app.open(`/?open=GalleryPage&args=${section}`, { uid: 10001 });
  await press(page, "买入100元");
  const touch = await touchscreenOf(page);
  const fingers: { x: number; y: number; id: number }[] = [];
  for (const [id, digit] of [..."246810"].entries()) {
    const { x, y } = await placeOf(button(page, digit));
    fingers.push({ x: x + 20, y: y + 20, id });
  }
  for (const index of fingers.keys()) {
    await touch("touchStart", ...fingers.slice(Math.max(index - 1, 0), index + 1));
  }
  await touch("touchEnd");
  await page.getByText("买入成功").waitFor();
  expect(await app.world.requests("/trade/purchase")).toMatchObject([{ body: { tradePasswd: "246810" } }]);
});

test("digits typed on a page above don't reach the password sheet beneath", async () => {
  const page = await app.open(`/?open=GalleryPage&args=${section}`, { uid: 10001 });
  await press(page, "买入100元");
  await press(page, "忘记密码");
  await page.getByText("请输入交易密码").waitFor({ state: "hidden" });
  await page.keyboard.type("246810");
  await page.goBack();
  await page.getByLabel("交易密码，已输入0位，共6位").waitFor();
  await page.keyboard.type("246810");
  await page.getByText("买入成功").waitFor();
});

test("the whole of a warning can be read however small the screen is, and its buttons stay in view", async () => {
  await app.world.change({ clients: { 600001: { risk: { ability: "02" } } } });
  const args = encodeURIComponent(JSON.stringify({ code: "000003", name: "" }));
  const page = await app.open(`/?open=FundDetailPage&args=${args}`, { uid: 10001 });
  // On so low a screen, the user has to scroll to read the whole text, whatever the font is.
  const height = 400;
  await page.setViewportSize({ width: 320, height });
  await press(page, "买入");
  const lastWords = page.getByText("点击确认继续购买表示");
  const isReadToTheEnd = async () => {
    const [text, consent] = [await lastWords.boundingBox(), await button(page, "确认继续购买").boundingBox()];
    return !!text && !!consent && text.y + text.height <= consent.y && consent.y + consent.height <= height;
  };
  await turnWheel(page.getByText(/^该基金的风险等级是/), 2_000);
  await expect.poll(isReadToTheEnd).toBe(true);
});
