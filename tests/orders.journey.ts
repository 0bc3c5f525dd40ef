import { expect, test } from "vitest";
import { appInBrowser, button, fill, press, turnWheel } from "./browser";
import { success } from "./world";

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

test("the visible orders don't move when new ones are added above them", async () => {
  const path = "/trade/orderList";
  const ordersUpTo = (newest: number) => {
    const orderList = Array.from({ length: 50 }, (_, place) => ({ orderNo: `${newest - place}`, typeStr: "买入" }));
    return success({ orderList: orderList.map((order) => ({ ...order, amount: `${order.orderNo}元` })) });
  };
  for (const newest of [500, 503]) await app.world.reply({ path, body: ordersUpTo(newest) });
  await app.world.reply({ path: "/trade/orderDetail", body: success({ orderTitle: "买入成功" }) });
  const page = await app.open(`/?open=TransactionRecordsPage&args=${encodeURIComponent('{"code":""}')}`, {
    uid: 10001,
  });
  await turnWheel(page.getByText("499元"), 1000);
  const order = page.getByText("480元");
  // The app learns of the scrolling with a delay. The test waits for that, because no user taps sooner.
  await page.waitForTimeout(1500);
  const place = await order.boundingBox();
  await order.click();
  await page.getByRole("heading", { name: "买入成功" }).waitFor();
  await page.goBack();
  await expect.poll(() => app.world.requests(path)).toHaveLength(2);
  await app.world.settle();
  await expect.poll(() => order.boundingBox()).toEqual(place);
  await turnWheel(order, -2000);
  await page.getByText("503元").waitFor();
});
