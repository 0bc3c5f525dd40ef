import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { FundChannelVO, RedeemConvertApplyVO } from "@/api/trade/redemption";
import { TradeApi } from "@/api/trade/TradeApi";
import { memberApi } from "@/api/user/member";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { BiometricStore } from "@/features/verification";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { setClocks } from "../../../../tests/clock";
import { investorAtHome } from "../../../../tests/investor";
import { passCaptcha, phone } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { ConvertPageState } from "./ConvertPageState";
import { SellConvertPageState } from "./SellConvertPageState";
import { SellPageState } from "./SellPageState";
import { ALL, ShareEntry, type Shortcut, shortcuts } from "./ShareEntry";
import { obstacleToConversion } from "./shareChecks";

vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../tests/typedPassword"));
beforeAll(loadSheets);

const world = worldAt(location.origin);
const card = { displayName: "江海银行(0001)", cashFundCode: false };
const cashAccount = { displayName: "泉钱袋", cashFundCode: true };
const holding = { usableShare: 500, tradeAccountNo: "A1", fundChannelAccounts: [card, cashAccount] } as FundChannelVO;
const limits = { minSharePerSell: 10, minReservedShare: 100.5 };
const sale = {
  code: "000003",
  name: "甲",
  fundChannels: [holding],
  tradeConfirmRule: "明日确认",
  maxT0PerDayAmount: 100,
  ...limits,
};
const applyData = { redeemTradeApplyVO: sale, convertTradeApplyVO: sale } as RedeemConvertApplyVO;
const offer = { applyData, holding, redeemable: true, convertible: true, fromAppEntry: false };

/** Changes the terms of the sale in the next `times` replies. */
const change = (redeemTradeApplyVO: object, times = 9) =>
  world.reply({ path: "/trade/applyRedeemConvert", times, body: success({ ...applyData, redeemTradeApplyVO }) });

beforeEach(async () => {
  await investorAtHome(world);
  await memberApi.getMemberInfo();
});

function open(more: Partial<PageArguments<"SellConvertPage">> = {}): SellConvertPageState {
  const args = { ...offer, ...more };
  const form = new SellConvertPageState(pageStack.push("SellConvertPage", args), args);
  form.start();
  return form;
}

function openSale(more: object = {}): SellPageState {
  return new SellPageState(open({ applyData: { ...applyData, redeemTradeApplyVO: { ...sale, ...more } } }));
}

function openConversion(more: Partial<PageArguments<"SellConvertPage">> = {}) {
  const state = new ConvertPageState(open(more));
  state.start();
  return state;
}

const type = ({ entry }: { entry: ShareEntry }, text: string) => entry.field.edit(text);

test.each([
  ["", undefined, "转换份额低于最低转换份额10.00份"],
  ["9.99", "卖出份额低于最低卖出份额10.0份", "转换份额低于最低转换份额10.00份"],
  ["10", undefined, undefined],
  [
    "399.51",
    "卖出后您的剩余份额低于100.5份，请全部卖出或保留100.5份以上",
    "转出后您的剩余份额低于最低持有限额，请全部转出或保留至少100.5份",
  ],
  ["500", undefined, undefined],
  ["500.01", "最多可卖出500.00份", "最多可转换500.00份"],
])("the messages for selling or converting %j of 500 shares", (text, saleObstacle, conversionObstacle) => {
  const state = openSale();
  type(state, text);
  expect([state.obstacle, state.canConfirm]).toEqual([saleObstacle, text !== "" && !saleObstacle]);
  expect(obstacleToConversion(state.entry, limits, true)).toBe(conversionObstacle);
});

test("0 shares can't be sold, even if there is no minimum", () => {
  const state = openSale({ minSharePerSell: 0, minReservedShare: 0 });
  type(state, "0.00");
  expect([state.obstacle, state.canConfirm]).toEqual([undefined, false]);
});

test.each([
  [200, ["66.67", "100.00", "200.00"]],
  [100.25, ["33.42", "50.13", "100.25"]],
  [100.006, ["33.33", "50.00", "100.00"]],
])("the shortcuts 1/3, 1/2 and 全部 for %d shares", (usable, parts) => {
  const entry = new ShareEntry(new Lifetime(), () => usable);
  const filled = shortcuts.map((shortcut) => {
    entry.fill(shortcut);
    return entry.field.text;
  });
  expect(filled).toEqual(parts);
  entry.field.clear();
  expect(entry.shortcut).toBeUndefined();
});

test("the limit for quick withdrawals only applies while the money goes to a bank card", () => {
  const state = openSale({ supportQuickRedeem: true });
  type(state, "200");
  const quickly = "单日最多可快速取现100.00元";
  expect(state.arrivals).toEqual([cashAccount, card]);
  expect(state.obstacle).toBeUndefined();
  state.chooseArrival(card);
  expect(state.obstacle).toBe(quickly);
  state.chooseQuick(false);
  expect(state.obstacle).toBeUndefined();
});

describe("the page of a holding", () => {
  test.each([
    [{ redeemable: true }, "sell"],
    [{ redeemable: false }, "convert"],
    [{ redeemable: false, convertible: false }, "sell"],
    [{ targetCode: "000005", targetName: "乙" }, "convert"],
    [{ targetCode: "000005", targetName: "" }, "sell"],
    [{ targetCode: "000005", targetName: "乙", fromAppEntry: true }, "sell"],
  ])("opened with %j, shows the tab %s", (more, tab) => {
    expect(open(more).tab).toBe(tab);
  });

  test("keeps its tab if the other one isn't available", () => {
    const form = open({ convertible: false });
    form.selectTab("convert");
    expect([form.tab, toastText()]).toEqual(["sell", "该基金目前不可转换"]);
  });
});

describe("a conversion", () => {
  const files = (lockupDesc: string, count = 1) =>
    success({ lockupDesc, rollProduct: true, unreadFileList: Array(count).fill({ userPrompt: false }) });

  async function pick(state: ConvertPageState, code: string): Promise<void> {
    const picked = state.pickTargetFund();
    pageStack.top?.close({ code, name: code });
    await picked;
  }

  test("into a preset fund begins with all shares", async () => {
    await world.reply({ path: "/trade/unreadFiles", body: files("锁定一年") });
    const state = openConversion({ targetCode: "000005", targetName: "乙" });
    expect(state.entry.field.text).toBe("500.00");
    await vi.waitFor(() => expect(state.lockup).toBe("锁定一年"));
    await state.consent.toggle();
    expect(state.canConfirm).toBe(true);
  });

  test("closes if the user goes back from the warning about a preset fund's risk", async () => {
    await world.change({ clients: { 600001: { risk: { ability: "02" } } } });
    await memberApi.getMemberInfo();
    openConversion({ targetCode: "000005", targetName: "乙", targetRiskLevel: 3 });
    await vi.waitFor(() => expect(dialogText()).toContain("风险不匹配警示函"));
    dialogLayer.takesBack();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
  });

  test("shows the documents of the fund that was chosen last", async () => {
    const state = openConversion();
    type(state, "100");
    await world.reply({ path: "/trade/unreadFiles", body: files("甲") });
    await pick(state, "000005");
    await state.consent.toggle();
    expect([state.canConfirm, state.isRollProduct]).toEqual([true, true]);

    await world.reply({ path: "/trade/unreadFiles", body: files("乙"), held: true });
    await pick(state, "000007");
    expect([state.canConfirm, state.isRollProduct, state.lockup]).toEqual([false, false, ""]);
    await world.reply({ path: "/trade/unreadFiles", body: files("丙") });
    await vi.waitFor(async () => expect(await world.requests("/trade/unreadFiles")).toHaveLength(2));
    await pick(state, "000009");
    await vi.waitFor(() => expect(state.lockup).toBe("丙"));
    await world.settle();
    expect(state.lockup).toBe("丙");
  });

  test("goes on after a captcha for the documents, and gives the consent that the user has asked for", async () => {
    await change(sale);
    const refused = { code: "A0302", msg: "请完成人机验证" };
    for (const body of [refused, files(""), refused, files("")])
      await world.reply({ path: "/trade/unreadFiles", body });
    const state = openConversion();
    await pick(state, "000005");
    state.consent.toggle();
    await passCaptcha();
    await vi.waitFor(() => expect(state.consent.isGiven).toBe(true));
    type(state, "100");
    state.confirm();
    await passCaptcha();
    await vi.waitFor(async () => expect(await world.requests("/trade/convert")).toHaveLength(1));
    expect(await world.requests("/trade/unreadFiles")).toHaveLength(4);
  });

  test("reloads documents that couldn't be loaded when the user wants to agree to them", async () => {
    await world.reply({ path: "/trade/unreadFiles", status: 500 });
    const state = openConversion({ targetCode: "000005", targetName: "乙" });
    await vi.waitFor(() => expect(dialogText()).not.toBe(""));
    await world.reply({ path: "/trade/unreadFiles", body: files("") });
    await state.consent.toggle();
    expect(state.consent.isGiven).toBe(true);
  });

  test("shows no failure if the second request for the documents succeeds", async () => {
    await world.reply({ path: "/trade/unreadFiles", status: 500, held: true });
    const state = openConversion({ targetCode: "000005", targetName: "乙" });
    await vi.waitFor(async () => expect(await world.requests("/trade/unreadFiles")).toHaveLength(1));
    await world.reply({ path: "/trade/unreadFiles", body: files("") });
    const agreed = state.consent.toggle();
    await world.settle();
    await agreed;
    expect([state.consent.isGiven, dialogText()]).toEqual([true, ""]);
  });
});

test("after 15:00 the user is asked about the new day before a sale, and can give up", async () => {
  setClocks("2026-03-18T14:59:00+08:00");
  const selling = openSale();
  type(selling, "200");
  setClocks("2026-03-18T15:00:30+08:00");
  await change({ ...sale, tradeConfirmRule: "后日确认" });
  const submitted = selling.confirm();
  await vi.waitFor(() => expect(dialogText()).toContain("已过15:00，后日确认"));
  pressInDialog("取消");
  await submitted;
  expect(await world.requests("/trade/redeem")).toEqual([]);
  expect(selling.terms.tradeConfirmRule).toBe("后日确认");
});

describe("after a lost reply", () => {
  /** Opens the sale and the conversion of a holding with its current terms. */
  async function openHolding() {
    const terms = await TradeApi.applyRedeemConvert("000003", "");
    const [held] = terms.redeemTradeApplyVO?.fundChannels ?? [];
    if (!held) throw new Error("Nothing is held");
    const form = open({ applyData: terms, holding: held });
    return { selling: new SellPageState(form), converting: new ConvertPageState(form) };
  }

  type Holding = Awaited<ReturnType<typeof openHolding>>;

  function sell({ selling }: Holding, shares: string | Shortcut): Promise<void> {
    if (typeof shares === "string") type(selling, shares);
    else selling.entry.fill(shares);
    return selling.confirm();
  }

  async function convert({ converting }: Holding): Promise<void> {
    const picked = converting.pickTargetFund();
    pageStack.top?.close({ code: "000005", name: "" });
    await picked;
    await world.settle();
    converting.consent.give();
    type(converting, "100");
    return converting.confirm();
  }

  const [third, half] = shortcuts;

  test.each<[string, (held: Holding) => Promise<void>, (held: Holding) => Promise<void>]>([
    ["sells a half after trying a third", (held) => sell(held, third), (held) => sell(held, half)],
    ["sells 100 shares twice", (held) => sell(held, "100"), (held) => sell(held, "100")],
    ["converts after a sale", (held) => sell(held, "100"), convert],
    ["sells after a conversion", convert, (held) => sell(held, "100")],
  ])("a user who %s is asked first, and can place both orders", async (_, first, second) => {
    const path = first === convert ? "/trade/convert" : "/trade/redeem";
    await world.reply({ path, dropReply: true });
    await first(await openHolding());
    pressInDialog("我知道了");
    const again = second(await openHolding());
    await vi.waitFor(() => expect(dialogText()).toMatch(/卖出或转换过.*待确认/s));
    pressInDialog("再交易一笔");
    await again;
    const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "000003", salerType: "1", pageNum: 1 });
    expect(orderList.filter(({ inProcess }) => inProcess)).toHaveLength(2);
  });
});

test("a holding is recognised by its account and card when the list of holdings changes", async () => {
  const another = { ...holding, bankCardNo: "1", usableShare: 900 };
  const chosen = { ...holding, bankCardNo: "2" };
  const terms = { ...sale, fundChannels: [another, chosen] };
  const form = open({ applyData: { redeemTradeApplyVO: terms, convertTradeApplyVO: terms }, holding: chosen });
  const selling = new SellPageState(form);
  expect([selling.holding.bankCardNo, new ConvertPageState(form).holding.bankCardNo]).toEqual(["2", "2"]);
  type(selling, "100");
  await change({ ...sale, fundChannels: [{ ...another, bankCardNo: "0" }, another, chosen] }, 2);
  await selling.confirm();
  expect(await world.requests("/trade/redeem")).toMatchObject([{ body: { applyShare: 100, bankCardNo: "2" } }]);
  await change({ ...sale, fundChannels: [another] });
  eventBus.fire(new TradeChangedEvent(TradeChange.sold));
  await vi.waitFor(() => expect([selling.holding.usableShare, selling.canConfirm]).toEqual([0, false]));
});

test.each([
  [ALL, 500.83],
  [shortcuts[0], 166.67],
])(
  "a sale of %j asks only once about the new day after 15:00, even if the number of shares has grown",
  async (part, applyShare) => {
    setClocks("2026-03-18T14:59:00+08:00");
    const selling = openSale();
    selling.entry.fill(part);
    setClocks("2026-03-18T15:00:30+08:00");
    await change({ ...sale, tradeConfirmRule: "后日确认", fundChannels: [{ ...holding, usableShare: 500.83 }] });
    const submitted = selling.confirm();
    await vi.waitFor(() => expect(dialogText()).toContain("已过15:00"));
    pressInDialog("继续");
    await submitted;
    expect(await world.requests("/trade/redeem")).toMatchObject([{ body: { applyShare } }]);
  },
);

test("if the number of all shares grows while the keypad is open, the user sees it before they are sold", async () => {
  const path = "/trade/applyRedeemConvert";
  const selling = openSale();
  selling.entry.fill(ALL);
  await world.reply({ path, held: true, body: success(applyData) });
  await change({ ...sale, fundChannels: [{ ...holding, usableShare: 500.83 }] });
  const submitted = selling.confirm();
  await vi.waitFor(async () => expect(await world.requests(path)).toHaveLength(1));
  setClocks("2026-03-19T10:30:00+08:00");
  await world.settle();
  await submitted;
  expect([toastText(), selling.entry.field.text]).toEqual([expect.stringContaining("已更新"), "500.83"]);
  expect(await world.requests("/trade/redeem")).toEqual([]);
  await selling.confirm();
  expect(await world.requests("/trade/redeem")).toMatchObject([{ body: { applyShare: 500.83 } }]);
});

test("if the number of all shares grows, the user sees it on the form before a fingerprint sells them", async () => {
  BiometricStore.markBiometricsEnabled();
  phone().answer("goBiometricsReturnTradePwd", {});
  const selling = openSale();
  selling.entry.fill(ALL);
  await change({ ...sale, fundChannels: [{ ...holding, usableShare: 500.83 }] });
  await selling.confirm();
  expect([toastText(), selling.entry.field.text]).toEqual([expect.stringContaining("已更新"), "500.83"]);
  const submitted = selling.confirm();
  await vi.waitFor(() => expect(phone().requests).toHaveLength(1));
  phone().emit("biometricsSuccessTradePwd", { tradePwd: "246810" });
  await submitted;
  expect(await world.requests("/trade/redeem")).toMatchObject([{ body: { applyShare: 500.83 } }]);
});

test.each([
  [cashAccount, "200", { applyShare: 200, redeemToCashCode: true, quickRedeem: false }],
  [card, "100", { applyShare: 100, redeemToCashCode: false, quickRedeem: true }],
])("a sale to %j is submitted as the user has chosen, and opens its result", async (arrival, shares, sold) => {
  await world.reply({ path: "/trade/redeem", body: success({ orderNo: "1" }) });
  await change({ ...sale, supportQuickRedeem: true });
  const selling = openSale({ supportQuickRedeem: true });
  selling.chooseArrival(arrival);
  type(selling, shares);
  await selling.confirm();
  const order = { ...sold, tradeAccountNo: "A1" };
  expect(await world.requests("/trade/redeem")).toMatchObject([{ body: order }]);
  expect(pageStack.top).toMatchObject({ name: "TradeResultPage", args: { orderNo: "1" } });
});
