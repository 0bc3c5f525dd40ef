/*
 * Tests the page of a holding from its captions to its trades, against a simulated server. Plain
 * functions are called directly with small objects, while the page's state is opened on a real
 * page stack and driven by events, as in the app. The later tests follow whole trades through
 * dialogs, password and requests. `beforeEach` restores server, session and stack, so a test can
 * replace replies or log in as another user.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { ChannelFundDetailVO, RollFundDetailVO } from "@/api/trade/holdings";
import { TradeApi } from "@/api/trade/TradeApi";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog, toastText, typeCode } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { amountTitle, channelDetails } from "./channels/channelTexts";
import { HoldingDetailPageState } from "./HoldingDetailPageState";
import { changeMaturity } from "./maturity/changeMaturity";
import { trancheTitle } from "./maturity/trancheTitle";
import { buy, sell } from "./trades/trades";

const world = worldAt(location.origin);
const DETAIL = "/holding/holdingFundDetail";

/**
 * The states opened by a test. Their lifetimes are ended after it, so that they don't react to
 * events that the next test fires. `splice(0)` returns the states and empties the list in one
 * step.
 */
const opened: HoldingDetailPageState[] = [];
afterEach(() => {
  for (const state of opened.splice(0)) state.life.end();
});

beforeAll(loadSheets);

// The order matters: the reset comes before the login, because it would otherwise undo the session
// that the login adds to the server.
beforeEach(async () => {
  await world.reset();
  await logIn(10001);
  pageStack.reset("HomePage", undefined);
});

/**
 * Registers the token with the server first, and then uses it in the app. For 10001 the token is
 * "of 10001".
 */
async function logIn(uid: number): Promise<void> {
  await world.change({ sessions: { [`of ${uid}`]: uid } });
  sessionStore.setToken(`of ${uid}`);
}

async function open(args: { code: string; salerType?: string }): Promise<HoldingDetailPageState> {
  const given = { name: "岚石", ...args };
  const state = new HoldingDetailPageState(pageStack.push("HoldingDetailPage", given), given);
  opened.push(state);
  state.start();
  // Waits for any end of the loading, not for success, so that tests can open a page whose load
  // fails.
  await vi.waitFor(() => expect(state.holding.status).not.toBe("loading"));
  return state;
}

/**
 * Has just the fields that tell channels apart. The cast hides that the others are missing, so use
 * it where the figures don't matter.
 */
const channel = (salerCode: string, salerName = salerCode) => ({ salerCode, salerName }) as ChannelFundDetailVO;

// 483 is the direct channel. The general caption needs both a direct and an only channel: the
// agency in the third row is the only one and is still named. The fourth row has the collective
// name for unnamed agencies, which replaces the usual form with brackets.
test.each([
  ["总持仓金额", "483", "岚石直销", true],
  ["岚石直销-持仓金额", "483", "岚石直销", false],
  ["第三方(海岳证券)-持仓金额", "215", "海岳证券", true],
  ["其他持仓金额", "999", "其他", false],
])("the amount in a channel has the caption %s", (title, salerCode, salerName, isOnlyOne) => {
  expect(amountTitle(channel(salerCode, salerName), isOnlyOne)).toBe(title);
});

test("unknown figures of a holding aren't listed", () => {
  // The empty portion is left out like the figures that aren't there at all. The result follows
  // the order in `channelDetails`, not the one given here, so the available shares come before the
  // net worth.
  expect(channelDetails({ ...channel("483"), netWorth: "1.0", holdingPortion: "", availablePortion: "5.00" })).toEqual([
    { label: "可用份额", value: "5.00" },
    { label: "基金净值", value: "1.0" },
  ]);
});

// Without a number of days, the tranche is still being confirmed. The third and fourth rows differ
// just in `redeemWay`: with "0" the available 0 shares are shown, with "1" the 70 frozen ones. In
// the last row, 0 days left give the day and hour until which a sale is possible.
test.each<[string, Partial<RollFundDetailVO>]>([
  ["确认中(100份)", { availableShare: "100" }],
  ["预计3天后到期(100份)", { availableShare: "100", rollPeriodDays: 3 }],
  ["预计3天后到期(0份)", { availableShare: "0", freezeShare: "70", redeemWay: "0", rollPeriodDays: 3 }],
  ["预计3天后到期(70份)", { availableShare: "0", freezeShare: "70", redeemWay: "1", rollPeriodDays: 3 }],
  ["2026-03-18 15:00前可卖出(100份)", { availableShare: "100", rollPeriodDays: 0, openDate: "2026-03-18" }],
])("a tranche of a rolling fund has the title %s", (title, tranche) => {
  expect(trancheTitle(tranche as RollFundDetailVO)).toBe(title);
});

test("the chosen channel stays as long as the fund is held there", async () => {
  const state = await open({ code: "000003", salerType: "1" });
  expect(state.channel?.salerCode).toBe("215");
  // A new object with the same code, so the choice has to be recognised by `salerCode`. After a
  // reload the channels are new objects as well.
  state.chooseChannel(channel("483"));
  // The reply has to be in place before the event is fired, because the event starts the reload.
  const reloadWith = async (...codes: string[]) => {
    await world.reply({ path: DETAIL, body: success({ channelFundDetails: codes.map((code) => channel(code)) }) });
    eventBus.fire(new TradeChangedEvent(TradeChange.orderCancelled));
    await vi.waitFor(() => expect(state.channels.map(({ salerCode }) => salerCode)).toEqual(codes));
  };
  await reloadWith("362", "215", "483");
  expect([state.channel?.salerCode, state.isHeldAtAgency]).toEqual(["483", true]);
  // The chosen 483 is gone, so the choice moves to a channel that is left.
  await reloadWith("362");
  expect([state.channel?.salerCode, state.isHeldDirectly]).toEqual(["362", false]);
  await reloadWith("483");
  expect(state.isHeldAtAgency).toBe(false);
});

test("a reload that failed while another page was open is retried when the user comes back", async () => {
  const state = await open({ code: "000003" });
  const above = pageStack.push("PurchasePage", { code: "000003" });
  await world.reply({ path: DETAIL, status: 500 });
  eventBus.fire(new TradeChangedEvent(TradeChange.purchased));
  await vi.waitFor(() => expect(state.holding.error).toBeDefined());
  // The failure stays silent, since the user is on another page. The channels are empty, so
  // figures from before the purchase aren't shown as if they were current.
  expect([dialogText(), toastText(), state.channels.length]).toEqual(["", "", 0]);
  // Prepared before the page above closes, because closing it sets off the retry.
  await world.reply({ path: DETAIL, body: success({ channelFundDetails: [channel("362")] }) });
  above.close();
  await vi.waitFor(() => expect(state.channels.map(({ salerCode }) => salerCode)).toEqual(["362"]));
});

test("a failure is shown until the holding has been loaded", async () => {
  await world.reply({ path: DETAIL, body: { code: "E1", msg: "系统维护中" } });
  const state = await open({ code: "000003" });
  expect([state.holding.status, dialogText()]).toEqual(["failed", expect.stringContaining("系统维护中")]);
  // The prepared failure served one request. This load gets the server's usual data, with two
  // channels.
  await state.holding.load();
  expect([state.holding.status, state.channels.length]).toEqual(["loaded", 2]);
});

test("a user who holds the old fund of the cash account can upgrade, and can buy either fund", async () => {
  // Replaces the login from `beforeEach` by a user who still holds the old fund.
  await logIn(10022);
  const state = await open({ code: "000001" });
  expect(state.isUpgradable).toBe(true);
  await vi.waitFor(() => expect(state.cashAccountYield).toBeGreaterThan(0));
  const { detail } = state;
  if (detail) buy({ code: "000001", name: "" }, detail, state.isFormerCashFund);
  pressInDialog("泉钱袋充值");
  // The purchase is for 000002, although `buy` was called with 000001: the button in the dialog
  // decides which fund is bought.
  await vi.waitFor(() => expect(pageStack.top).toMatchObject({ name: "PurchasePage", args: { code: "000002" } }));
});

test("private placements are sold on a web page, and shares from other sellers can't be sold here", async () => {
  const detail = await TradeApi.getHoldingFundDetail("000003");
  const fund = { code: "LS8001", name: "远山 & 稳舟" };
  // Turns the detail of an ordinary fund into a private placement that can't be traded, and each
  // call opens up what it needs. The cast is needed because the mixed flags are typed as a plain
  // `object`.
  const offer = (amount: number, flags: object) =>
    sell(fund, {
      ...detail,
      directHoldingAmount: amount,
      fundNavWithTrade: { ...detail.fundNavWithTrade, redeemable: false, convertible: false, pmsType: 2, ...flags },
    } as typeof detail);
  // The fund could be sold here, but none of it is held directly, so the amount alone stops the
  // sale.
  offer(0, { redeemable: true });
  expect(toastText()).toBe("可用份额为0,暂不能进行后续操作");
  offer(1, {});
  expect(toastText()).toBe("该基金暂未开放转换/卖出");
  // Being convertible is enough to open the page, even if the fund isn't redeemable. The "&" in
  // the name must arrive as %26, or it would end the parameter `name` too early.
  offer(1, { convertible: true });
  expect(pageStack.top?.args).toMatchObject({
    title: fund.name,
    url: expect.stringMatching(/RedeemAndConvert\?code=LS8001&name=%E8%BF%9C%E5%B1%B1%20%26%20.*&pmsType=2$/),
  });
  expect(openPages()).toEqual(["HomePage", "WebViewPage"]);
});

test("a sale at the end of a period can be booked, also after a wrong password, and cancelled", async () => {
  const code = "000185";
  const tranches = async () => (await TradeApi.getHoldingFundDetail(code)).rollFundDetails ?? [];
  const [tranche] = await tranches();
  if (!tranche) throw new Error("Nothing is held");
  // Not awaited yet, because the promise settles after the password has been typed. Awaiting it
  // here would block the test.
  const booking = changeMaturity(tranche, code, "1");
  await typeCode("111111");
  // The wrong password must not end the booking: the same promise is still open and is fulfilled
  // by the second try.
  await vi.waitFor(() => expect(toastText()).toContain("交易密码错误"));
  await typeCode("246810");
  expect(await booking).toEqual({ isChanged: true });
  // Takes the last request, since the try with the wrong password may be listed too.
  expect((await world.requests("/trade/rollFundBookRedeem")).at(-1)?.body).toMatchObject({
    fundCode: code,
    openDate: tranche.arriveDate,
    serialNo: tranche.taSerialNo,
    share: tranche.availableShare,
  });
  const [booked] = await tranches();
  expect(booked?.redeemWay).toBe("1");
  if (!booked) return;
  const revoking = changeMaturity(booked, code, "0");
  await typeCode("246810");
  // The elements are evaluated from left to right, so the tranches are read after the cancellation
  // is through.
  expect([await revoking, (await tranches())[0]?.redeemWay]).toEqual([{ isChanged: true }, "0"]);
});
