import { beforeEach, expect, test, vi } from "vitest";
import { MarketApi } from "@/api/market/MarketApi";
import "@/api/trade/TradeApi";
import { sessionStore } from "@/core/store/SessionStore";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { entrySellConvert, sellOrConvert } from "./sellEntry";

const world = worldAt(location.origin);
const fund = { code: "000003", name: "岚石", redeemable: true, convertible: false, riskLevel: 3 };

vi.mock("@/features/verification", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  AccountGate: { checkBeforeTrade: async () => ({ mayTrade: true }) },
}));

beforeEach(async () => {
  await world.reset();
  sessionStore.clear();
  resetToPage("HomePage");
});

const holdings = (count: number, redeemConfirmHint = "") =>
  success({ redeemTradeApplyVO: { fundChannels: Array(count).fill({}), redeemConfirmHint } });

test.each([
  ["the app's button opens nothing without a holding", entrySellConvert, holdings(0), [], "获取赎回渠道错误"],
  ["the app's button lets the user choose a holding", entrySellConvert, holdings(1), ["ShareSelectionPage"], ""],
  ["a web page opens nothing without a holding", sellOrConvert, holdings(0), [], "未找到支付渠道相关信息!"],
  ["a web page opens the sale of the only holding", sellOrConvert, holdings(1), ["SellConvertPage"], ""],
  ["a web page lets the user choose between two holdings", sellOrConvert, holdings(2), ["ShareSelectionPage"], ""],
  ["a refusal is shown", sellOrConvert, { code: "E1", msg: "暂停赎回" }, [], "暂停赎回"],
  [
    "a trade password that is too old has to be changed first",
    entrySellConvert,
    { code: "A1102" },
    [],
    "修改交易密码提示",
  ],
])("%s", async (_, enter, body, opened, told) => {
  await world.reply({ path: "/trade/applyRedeemConvert", body });
  enter(fund);
  await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", ...opened]));
  await vi.waitFor(() => expect(dialogText() + toastText()).toContain(told));
});

test("a hint from the back-end is shown before the sale, and the user can go on", async () => {
  await world.reply({ path: "/trade/applyRedeemConvert", body: holdings(1, "再持有3天免赎回费") });
  entrySellConvert(fund);
  await vi.waitFor(() => expect(dialogText()).toContain("再持有3天免赎回费"));
  expect(openPages()).toEqual(["HomePage"]);
  pressInDialog("继续卖出");
  expect(pageStack.top).toMatchObject({ name: "ShareSelectionPage", args: { fromAppEntry: true, riskLevel: 3 } });
});

test("a conversion for a web page loads the target's risk level instead of trusting the web page", async () => {
  await world.reply({ path: "/trade/applyRedeemConvert", body: holdings(1), times: 2 });
  await world.reply({ path: "/market/fund/listNavs", status: 500 });
  const conversion = { ...fund, targetCode: "000005", targetName: "乙", targetRiskLevel: 0 };
  sellOrConvert(conversion);
  await vi.waitFor(() => expect(dialogText()).toContain("网络异常"));
  expect(openPages()).toEqual(["HomePage"]);
  sellOrConvert(conversion);
  const [target] = await MarketApi.getFundNavs(["000005"]);
  expect(target?.riskLevel).toBeGreaterThan(0);
  await vi.waitFor(() => expect(pageStack.top?.args).toMatchObject({ targetRiskLevel: target?.riskLevel }));
});
