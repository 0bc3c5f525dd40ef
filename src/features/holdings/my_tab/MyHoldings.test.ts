import { beforeEach, expect, test, vi } from "vitest";
import { eventBus } from "@/core/EventBus";
import { TradeChangedEvent } from "@/core/events";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { dialogText, pressInDialog } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { MyHoldings } from "./MyHoldings";

const world = worldAt(location.origin);
const SUMMARY = "/holding/userHoldingSummary";
let holdings: MyHoldings;

beforeEach(async () => {
  holdings?.life.end();
  await world.reset();
  await transferData.init();
  sessionStore.clear();
  pageStack.reset("HomePage", undefined);
});

/** Logs in as a simulated user. `line` is the end of the mobile number. */
const logIn = (line: number) => logInAs(`138000000${String(line).padStart(2, "0")}`);

function open(): MyHoldings {
  holdings = new MyHoldings(pageStack.top as NonNullable<typeof pageStack.top>);
  holdings.start();
  return holdings;
}

const arrived = () => vi.waitFor(() => expect(holdings.isAwaited).toBe(false));
const sums = () => [holdings.sumOf("totalHolding"), holdings.sumOf("latestProfit")];

const summary = {
  userHoldingData: { totalHolding: "1,234.50", latestProfit: "+1.20", notConfirmed: 1000 },
  groupItems: [
    { fundGroup: "1", holdingAssets: 1000, latestProfit: 0 },
    { fundGroup: "2", holdingAssets: 234.5, latestProfit: -3 },
    { fundGroup: "3", holdingAssets: 0 },
    { fundGroup: "4" },
  ],
};

test.each([
  ["ready", 1],
  ["identity card missing", 6],
  ["identity card under review", 7],
  ["identity card refused", 8],
  ["identity card expired", 9],
  ["no risk test yet", 10],
  ["risk test expired", 11],
  ["account being closed", 12],
])("a user with a fund account sees their holdings: %s", async (_, line) => {
  await logIn(line);
  await world.reply({ path: SUMMARY, body: success(summary) });
  open();
  await arrived();
  expect(sums()).toEqual(["1,234.50", "+1.20"]);
  expect(holdings.groups.map(({ label, amount, whenMissing }) => `${label} ${amount ?? whenMissing}`)).toEqual([
    "泉钱袋 1000.00",
    "基金产品 234.50",
    "养老产品 未持仓",
    "高端理财 未持仓",
  ]);
});

test.each([2, 4, 14])("user %i has no fund account, so no holdings are requested", async (line) => {
  await logIn(line);
  await open().refresh();
  expect(await world.requests(SUMMARY)).toEqual([]);
  expect(sums()).toEqual(["0.00", "0.00"]);
  expect(holdings.groups).toEqual([]);
});

test("placeholders are shown until the user's record is loaded", async () => {
  await logIn(1);
  const { user } = sessionStore;
  sessionStore.setToken(sessionStore.token ?? "");
  open();
  expect(sums()).toEqual(["--", "--"]);
  expect(holdings.groups).toHaveLength(4);
  if (user) sessionStore.setUser(user);
  await arrived();
  expect(holdings.sumOf("totalHolding")).toMatch(/^[\d,]+\.\d\d$/);
});

test("a user without a fund account sees no product groups at the next start, even before their record is loaded", async () => {
  await logIn(2);
  open().life.end();
  sessionStore.user = undefined;
  const { groups, isDirectClient, isReady } = open();
  expect({ groups, isDirectClient, isReady }).toEqual({ groups: [], isDirectClient: false, isReady: false });
  expect(sums()).toEqual(["0.00", "0.00"]);
});

test("a warning about plans is shown at the next start before the first reply, but only to the same user", async () => {
  await logIn(15);
  open();
  expect(holdings.hasMismatchedPlan).toBe(false);
  await arrived();
  await world.reply({ path: SUMMARY, held: true });
  holdings.life.end();
  sessionStore.user = undefined;
  expect(open()).toMatchObject({ hasMismatchedPlan: true, isCareful: true });
  await logIn(1);
  holdings.life.end();
  expect(open().hasMismatchedPlan).toBe(false);
});

test.each([
  ["1,234.50", ["基金产品", "高端理财"]],
  ["0.00", ["泉钱袋", "基金产品", "养老产品", "高端理财"]],
])("after holdings of %s yuan in two groups, the next start begins with %j", async (totalHolding, labels) => {
  await logIn(1);
  const groupItems = [{ fundGroup: "2" }, { fundGroup: "4" }];
  await world.reply({ path: SUMMARY, body: success({ userHoldingData: { totalHolding }, groupItems }) });
  open();
  await arrived();
  await world.reply({ path: SUMMARY, held: true });
  holdings.life.end();
  expect(open().groups.map(({ label }) => label)).toEqual(labels);
});

test("an old warning about plans doesn't come back while the holdings are reloaded after a trade", async () => {
  await logIn(15);
  open();
  await arrived();
  holdings.life.end();
  await world.reply({ path: SUMMARY, body: success(summary) });
  expect(open().hasMismatchedPlan).toBe(true);
  await arrived();
  await world.reply({ path: SUMMARY, held: true });
  eventBus.fire(new TradeChangedEvent(1));
  await vi.waitFor(() => expect(holdings.isAwaited).toBe(true));
  expect(holdings.hasMismatchedPlan).toBe(false);
});

test("the amounts are reloaded after a trade, and stay if a reload fails", async () => {
  await logIn(1);
  open();
  await arrived();
  await world.reply({ path: SUMMARY, body: success(summary) });
  eventBus.fire(new TradeChangedEvent(1));
  await vi.waitFor(() => expect(sums()).toEqual(["1,234.50", "+1.20"]));
  await world.reply({ path: SUMMARY, body: { code: "E500", msg: "系统繁忙" } });
  await holdings.refresh();
  expect(dialogText()).toContain("系统繁忙");
  pressInDialog("我知道了");
  expect(sums()).toEqual(["1,234.50", "+1.20"]);
});

test("a failure while another tab is selected isn't shown, but retried when the user comes back", async () => {
  await logIn(1);
  await world.reply({ path: SUMMARY, status: 502 });
  open().setInView(false);
  await vi.waitFor(async () => expect(await world.requests(SUMMARY)).toHaveLength(1));
  await world.settle();
  expect(dialogText()).toBe("");
  holdings.setInView(true);
  await arrived();
});
