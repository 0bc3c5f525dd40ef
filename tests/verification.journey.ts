import { expect, test } from "vitest";
import { appInBrowser, button, placeOf, press } from "./browser";

const app = appInBrowser();
const section = encodeURIComponent(JSON.stringify({ section: "交易确认" }));

test("two thumbs type a trade password faster than either lets go", async () => {
  const page = await app.open(`/?open=GalleryPage&args=${section}`, { uid: 10001 });
  await press(page, "买入100元");
  const touches = await page.context().newCDPSession(page);
  const fingers: { x: number; y: number; id: number }[] = [];
  for (const [id, digit] of [..."246810"].entries()) {
    const { x, y } = await placeOf(button(page, digit));
    fingers.push({ x: x + 20, y: y + 20, id });
  }
  for (const index of fingers.keys()) {
    const touchPoints = fingers.slice(Math.max(index - 1, 0), index + 1);
    await touches.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
  }
  await touches.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await page.getByText("买入成功").waitFor();
  expect(await app.world.requests("/trade/purchase")).toMatchObject([{ body: { tradePasswd: "246810" } }]);
});

test("what is typed on the page above doesn't reach the sheet beneath", async () => {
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

test("the whole of a warning can be read on the smallest phone, and its buttons stay in view", async () => {
  await app.world.change({ clients: { 600001: { risk: { ability: "02" } } } });
  const args = encodeURIComponent(JSON.stringify({ code: "000003", name: "" }));
  const page = await app.open(`/?open=FundDetailPage&args=${args}`, { uid: 10001 });
  await page.setViewportSize({ width: 320, height: 568 });
  await press(page, "买入");
  const lastWords = page.getByText("点击确认继续购买表示");
  const isReadToTheEnd = async () => {
    const [text, consent] = [await lastWords.boundingBox(), await button(page, "确认继续购买").boundingBox()];
    return !!text && !!consent && text.y + text.height <= consent.y && consent.y + consent.height <= 568;
  };
  await button(page, "确认继续购买").click({ trial: true });
  expect(await isReadToTheEnd()).toBe(false);
  await page.mouse.move(160, 284);
  await page.mouse.wheel(0, 2_000);
  await expect.poll(isReadToTheEnd).toBe(true);
});
