/*
 * Runs the states of the watch list page and of its edit page against `world`, which supplies the
 * back-end's replies and records the requests. Before each test, the same user is logged in with
 * the funds 1 to 5 in the store, so the expected orders are written as short codes. Tests prepare
 * replies before they start a page state, then wait for the effects, because loading goes on in
 * the background. The stores are shared by all tests, which is why the setup resets them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import "@/api/market/MarketApi";
import { watchListStore } from "@/api/watch_list";
import { transferData } from "@/core/store/preferences";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { closeCaptcha, passCaptcha } from "../../../../tests/phone";
import { openPages, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { WatchListEditPageState } from "./edit/WatchListEditPageState";
import { WatchListPageState } from "./WatchListPageState";

const world = worldAt(location.origin);
const NAVS = "/market/fund/listNavs";
const ESTIMATES = "/market/fund/navEstimate";
const CHEN = 10002;

/**
 * Drops the leading zeros, so 000004 and 000005 become "4 5".
 */
const shortCodesOf = (funds: { code?: string }[]) => funds.map(({ code }) => Number(code)).join(" ");

/** Sets the watch list that the back-end has stored for the user. */
function keep(version: number, codes: string) {
  // The first code gets the highest `createTime`: "7 1" gives 000007 with 100 and 000001 with 99.
  const items = codes.split(" ").map((code, index) => ({ code: code.padStart(6, "0"), createTime: 100 - index }));
  return world.change({ users: { "13800000002": { watchList: { version, updatedAt: "", items } } } });
}

/**
 * Fund 2 is left out on purpose of the tests: it is in the watch list but has no figures.
 */
const navs = [
  { code: "000001", name: "一", value: 1, change: 0 },
  { code: "000003", name: "三", value: 1, change: 2 },
  { code: "000004", name: "四", value: 1, change: -1 },
  { code: "000005", name: "五", value: 1, change: 3 },
];

function logIn(): void {
  // The token has to match the session that `beforeEach` sets up in `world`.
  sessionStore.setToken("session-of-10002");
  sessionStore.setUser(UserInfoVO.read({ uid: CHEN }));
}

registerRecordAdapters();

beforeEach(async () => {
  await world.reset();
  await world.change({ sessions: { "session-of-10002": CHEN } });
  // Has to be stored before `refresh` below, which loads it. Tests that act as another phone store
  // version 2.
  await keep(1, "1 2 3 4 5");
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  sessionStore.clear();
  logIn();
  await watchListStore.open();
  await watchListStore.refresh();
});

async function openList(): Promise<WatchListPageState> {
  await world.reply({ path: NAVS, body: success(navs) });
  const state = new WatchListPageState();
  state.start();
  // The first fund's value shows that the figures have arrived. Sorting before that would have no
  // changes to compare.
  await vi.waitFor(() => expect(state.shownFunds[0]?.value).toBe(1));
  return state;
}

test("sorts by the change, up, down and not at all, and keeps the order on the screen when a fund is moved to the top", async () => {
  const state = await openList();
  // Fund 1, with a change of 0, and fund 2, without figures, come last in both directions. The
  // third tap brings back the list's own order.
  const orders = ["5 3 4 1 2", "4 3 5 1 2", "1 2 3 4 5"];
  for (const order of orders) {
    state.toggleSort("value");
    expect(shortCodesOf(state.shownFunds)).toBe(order);
  }
  state.toggleSort("value");
  // The list is sorted down again as 5 3 4 1 2, so index 2 is fund 4. The move saves the order on
  // the screen with 4 in front and switches sorting off, which gives 4 5 3 1 2.
  state.moveToTop(state.shownFunds[2] ?? {});
  expect([shortCodesOf(watchListStore.list), state.sort]).toEqual(["4 5 3 1 2", "none"]);
  await vi.waitFor(async () => expect(await world.requests("/retail/watchlist/update")).toHaveLength(1));
  // Neither sorting nor moving a fund loads the figures again.
  expect(await world.requests(NAVS)).toHaveLength(1);
  state.life.end();
});

test("shows funds also if their figures can't be loaded, and loads estimates only after a login", async () => {
  await world.reply({ path: NAVS, body: { code: "B0001", msg: "系统繁忙" } });
  sessionStore.clear();
  // A fund is added at the top, so adding 2 and then 1 gives 1 2.
  for (const code of ["000002", "000001"]) watchListStore.add({ code });
  const state = new WatchListPageState();
  state.start();
  expect([shortCodesOf(state.shownFunds), state.shownFunds[0]?.value]).toEqual(["1 2", undefined]);
  await vi.waitFor(() => expect(toastText()).toBe("系统繁忙"));
  // Checked after the message has appeared, when the page has already had time to send its
  // requests.
  expect(await world.requests(ESTIMATES)).toEqual([]);
  sessionStore.setToken("session-of-10002");
  await vi.waitFor(async () => expect(await world.requests(ESTIMATES)).toHaveLength(1));
  state.life.end();
});

test("the figures and estimates appear after a captcha, which isn't shown again to a user who closes it", async () => {
  // The estimate of 2 differs from the value of 1 in `navs`, so the two checks below can't be
  // confused.
  const estimate = { productCode: "000001", estimatedNav: 2, estimatedChange: 1, estimatedNavUpdatable: true };
  // These replies are used up first. The requests repeated after the captcha then get the
  // successful ones.
  for (const path of [NAVS, ESTIMATES]) await world.reply({ path, body: { code: "A0302" } });
  await world.reply({ path: NAVS, body: success(navs) });
  await world.reply({ path: ESTIMATES, body: success([estimate]) });
  const state = new WatchListPageState();
  state.start();
  await passCaptcha();
  await vi.waitFor(() => expect(state.shownFunds[0]?.value).toBe(1));
  await vi.waitFor(() => expect(state.estimates.of({ code: "000001" }).nav).toBe(2));

  await world.reply({ path: ESTIMATES, body: { code: "A0302" }, times: 9 });
  const count = async () => (await world.requests(ESTIMATES)).length;
  const before = await count();
  // Not awaited yet, because the captcha has to be closed while this refresh is waiting for it.
  const refused = state.estimates.refresh();
  await closeCaptcha();
  await refused;
  await state.estimates.refresh();
  // The one further request is from the first refresh. The second sends none, since the user has
  // closed the captcha.
  expect(await count()).toBe(before + 1);
  state.life.end();
});

test("estimates that were final are asked for again when the user refreshes the list", async () => {
  const final = { productCode: "000001", estimatedNav: 1, estimatedChange: 1, estimatedNavUpdatable: false };
  await world.reply({ path: ESTIMATES, body: success([final]) });
  const state = await openList();
  await vi.waitFor(() => expect(state.estimates.of({ code: "000001" }).nav).toBe(1));
  await state.refresh();
  // The first request was sent when the page started, so the second one comes from the refresh.
  await vi.waitFor(async () => expect(await world.requests(ESTIMATES)).toHaveLength(2));
  state.life.end();
});

/**
 * Pushes a real page, so that `finish` has one to close.
 */
function edit(): WatchListEditPageState {
  return new WatchListEditPageState(pageStack.push("WatchListEditPage", undefined));
}

test("the edited list is saved when the user finishes, and keeps changes from another phone", async () => {
  const state = edit();
  const [first, second] = state.rows;
  if (!first || !second) throw new Error("An empty list");
  state.toggle(second);
  state.deleteTicked();
  // Without fund 2, the rows go from 1 3 4 5 to 3 4 5 1. Fund 4 is then at index 1 and moves to
  // the top.
  state.move(0, 3);
  state.moveToTop(state.rows[1] ?? first);
  expect([shortCodesOf(state.rows), shortCodesOf(watchListStore.list)]).toEqual(["4 3 5 1", "1 2 3 4 5"]);

  // The other phone has added fund 7 and removed fund 5.
  await keep(2, "7 1 2 3 4");
  await watchListStore.refresh();
  state.finish();
  await watchListStore.refresh();
  expect([shortCodesOf(watchListStore.list), openPages()]).toEqual(["7 4 3 1", ["HomePage"]]);
});

test("the edited list is also saved after a new login, before the list has loaded again", async () => {
  const state = edit();
  state.toggle(state.rows[1] ?? {});
  state.deleteTicked();
  state.move(0, 3);
  sessionStore.clear();
  await keep(2, "7 1 2 3 4");
  logIn();
  state.finish();
  // Fund 7 isn't known yet and fund 5 is still there, because the merge could use only the list
  // from before the edit.
  expect([watchListStore.status, shortCodesOf(watchListStore.list)]).toEqual(["loading", "3 4 5 1"]);
  await watchListStore.refresh();
  // Once the stored list is loaded, fund 5 goes. Fund 7 comes last, as the saved order didn't
  // contain it.
  expect(shortCodesOf(watchListStore.list)).toBe("3 4 1 7");
});

test("all funds can be ticked and taken off at once", async () => {
  const state = edit();
  state.toggle(state.rows[0] ?? {});
  // With one of five funds ticked, this ticks the rest instead of inverting the ticks.
  state.toggleAll();
  expect([state.tickedCount, state.isAllTicked]).toEqual([5, true]);
  state.toggleAll();
  expect(state.tickedCount).toBe(0);
  state.toggleAll();
  state.deleteTicked();
  expect(state.isAllTicked).toBe(false);
  // No funds are left to reorder, so this takes the branch that clears the list.
  state.finish();
  await watchListStore.refresh();
  expect(watchListStore.list).toEqual([]);
});
