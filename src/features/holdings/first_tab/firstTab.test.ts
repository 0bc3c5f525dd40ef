/*
 * Tests the first tab without drawing it: the tests drive `TrendsMainTabState` and a few helpers
 * directly and look at the state, the page stack, the toasts and the requests that were made. A
 * simulated back-end, `world`, supplies the replies and can hold or drop them. Tests with timers
 * use a fake clock, because the tab delays some of its work. Storage and session are set up anew
 * before each test, and the shared `state` is ended after it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { ArticleVO } from "@/api/market/news";
import { AdSlotItemVO, EntranceItemVO, FloatIconVO } from "@/api/user/configuration";
import { memberApi } from "@/api/user/member";
import { eventBus } from "@/core/EventBus";
import { BaseConfigEvent, UserInfoRefreshedEvent } from "@/core/events";
import { list } from "@/core/record";
import { appUtilsStore } from "@/core/store/appStores";
import { readProfitDate, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { storeRecord } from "@/core/store/storedRecord";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { openPages, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { AdSlotYields, formatChange } from "./AdSlotYields";
import { openFloatIcon } from "./FloatIcon";
import { factsOf } from "./NewsSection";
import { TrendsMainTabState } from "./TrendsMainTabState";
// Imported here, because the tab would otherwise load this module in the middle of a test.
import "@/api/watch_list";

const world = worldAt(location.origin);
const FOLLOW_HOME = "/market/follow/home";
/** 林青山 holds funds, 陈新禾 has no fund account. */
const [QINGSHAN, XINHE] = [10001, 10002];
/**
 * The state opened last. It is kept here so that `open` and `afterEach` can end its subscriptions
 * and timers, which would otherwise react to the events of later tests.
 */
let state: TrendsMainTabState | undefined;

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  await appUtilsStore.open();
  // Marks the user as no newcomer, so that the login page doesn't open in tests that aren't about
  // it.
  appUtilsStore.save({ firstLogin: false });
  sessionStore.clear();
  // `open` takes the top page as the page of the tab, so the stack must hold `HomePage` before a
  // test calls it.
  resetToPage("HomePage");
});
afterEach(() => state?.life.end());

/** Creates the state of the tab, as when the app starts. */
function open(): TrendsMainTabState {
  // Opening again stands for a restart of the app: the previous state ends, but stored data remain
  // for the new one.
  state?.life.end();
  state = new TrendsMainTabState(pageStack.top as NonNullable<typeof pageStack.top>);
  state.start();
  return state;
}

async function logIn(uid: number): Promise<void> {
  // The back-end has to know the token before the app sends it. The member info is loaded last,
  // because `showsHoldings` looks at the user's `clientInfo` while there is no reply.
  await world.change({ sessions: { [`token-${uid}`]: uid } });
  sessionStore.setToken(`token-${uid}`);
  await memberApi.getMemberInfo();
}

describe("the holdings", () => {
  test("are shown to a user who has some, until the logout", async () => {
    await logIn(QINGSHAN);
    const tab = open();
    await vi.waitFor(() => expect(tab.quote?.holdingAmount).toMatch(/^[\d,]+\.\d\d$/));
    expect([tab.showsHoldings, readProfitDate()]).toEqual([true, tab.quote?.profitDate]);
    // The logout doesn't remove the loaded reply. The amounts disappear because `ownReply`
    // requires a token, while the news, which belong to no user, are read from the reply directly.
    sessionStore.clear();
    expect([tab.showsHoldings, tab.quote]).toEqual([false, undefined]);
    expect(tab.news).not.toEqual([]);
  });

  test("of an earlier session aren't shown to the next user", async () => {
    await logIn(QINGSHAN);
    // The reply is held back so that the user can change while the request is still running.
    await world.reply({ path: FOLLOW_HOME, held: true });
    const tab = open();
    await vi.waitFor(async () => expect(await world.requests(FOLLOW_HOME)).toHaveLength(1));
    await logIn(XINHE);
    await world.settle();
    await vi.waitFor(() => expect(tab.isWaiting).toBe(false));
    // The late reply carries the generation of the session in which it was requested. It no longer
    // matches the current one, so `ownReply` ignores it.
    expect([tab.showsHoldings, tab.quote]).toEqual([false, undefined]);
  });

  test.each<[string, (tab: TrendsMainTabState) => void]>([
    ["another tab", (tab) => [false, true].forEach(tab.setInView)],
    ["another page", () => pageStack.push("FundSearchPage", undefined).close()],
  ])("are requested only once, but again after a failure when the user comes back from %s", async (_, comeBack) => {
    await logIn(QINGSHAN);
    await world.reply({ path: FOLLOW_HOME, held: true, drop: true });
    const tab = open();
    await vi.waitFor(async () => expect(await world.requests(FOLLOW_HOME)).toHaveLength(1));
    // Refreshed user info normally renews the data. Here a request is still running, so no second
    // one may start, and the count below stays at 1.
    eventBus.fire(new UserInfoRefreshedEvent());
    await world.settle();
    await vi.waitFor(() => expect(tab.isWaiting).toBe(false));
    expect(await world.requests(FOLLOW_HOME)).toHaveLength(1);
    comeBack(tab);
    await vi.waitFor(() => expect(tab.quote).toBeDefined());
  });

  test("are shown without amounts when the app starts, because the phone stores no amounts", async () => {
    // Watches from before the login, so that everything written during the session is checked for
    // the amount.
    const write = vi.spyOn(transferData, "write");
    await logIn(QINGSHAN);
    const tab = open();
    await vi.waitFor(() => expect(tab.quote).toBeDefined());
    const amount = tab.quote?.holdingAmount ?? "";
    // The second start gets no reply. What it shows can therefore come only from storage:
    // `hasHoldings`, which the first start has kept. The toast tells that the request has failed.
    await world.reply({ path: FOLLOW_HOME, drop: true });
    const next = open();
    await vi.waitFor(() => expect(toastText()).not.toBe(""));
    expect([next.showsHoldings, next.quote]).toEqual([true, undefined]);
    expect(JSON.stringify(write.mock.calls)).not.toContain(amount);
  });
});

test("a new configuration replaces the banners, and an empty one removes them", async () => {
  const store = (...names: string[]) =>
    storeRecord(
      "qlo_baseConfig_homeTabBanner",
      list(EntranceItemVO),
      names.map((name) => EntranceItemVO.read({ name })),
    );
  store("旧");
  const { configured } = open();
  const names = () => configured.banners.map(({ name }) => name);
  expect(names()).toEqual(["旧"]);
  // The empty list comes second, when there are banners to remove. It must count as a new
  // configuration, not as a missing one.
  for (const banners of [["新", "更新"], []]) {
    store(...banners);
    eventBus.fire(new BaseConfigEvent());
    await vi.waitFor(() => expect(names()).toEqual(banners));
  }
});

test("a floating icon that the user has closed doesn't come back", () => {
  storeRecord("qlo_baseConfig_home_float", FloatIconVO, FloatIconVO.read({ isShow: true }));
  const { configured } = open();
  expect(configured.floatIcon?.isShow).toBe(true);
  configured.closeFloatIcon();
  eventBus.fire(new BaseConfigEvent());
  // The icon has to stay away both when the configuration is read again and in a newly opened tab,
  // so the closing must outlive the state.
  expect([configured.floatIcon, open().configured.floatIcon]).toEqual([undefined, undefined]);
});

test("the very first start shows placeholders until the configuration comes, or for a few seconds", async () => {
  vi.useFakeTimers();
  // Placeholders appear only if there are neither quick entries nor ad slots, so the stored slots
  // are removed.
  transferData.remove("qlo_baseConfig_homeTab_adSlot_Fund");
  const isBare = [open().isBare];
  eventBus.fire(new BaseConfigEvent());
  await vi.advanceTimersByTimeAsync(0);
  // The arguments are evaluated in order: the first reads the old state after the event, then
  // `open` replaces it with one that is bare again.
  isBare.push(state?.isBare === true, open().isBare);
  // Longer than the 2.5 seconds after which a bare tab stops waiting, this time without any event.
  vi.advanceTimersByTime(3_000);
  // The real clock returns before the expectation, so a failure here doesn't leave the fake one to
  // the next tests.
  vi.useRealTimers();
  expect([...isBare, state?.isBare]).toEqual([true, false, true, false]);
});

test("a new user is sent to the login page once, after closing the guide", () => {
  vi.useFakeTimers();
  appUtilsStore.save({ firstLogin: true });
  open();
  pageStack.push("GuideOverlayPage", undefined);
  // The invitation falls due after 2 seconds but finds the guide on top, so it waits for the tab
  // to be uncovered. Closing the guide starts another 2 seconds.
  vi.advanceTimersByTime(5_000);
  expect(openPages()).toEqual(["HomePage", "GuideOverlayPage"]);
  pageStack.top?.close();
  vi.advanceTimersByTime(2_000);
  expect(openPages()).toEqual(["HomePage", "UserPasswordLogonPage"]);
  pageStack.top?.close();
  // The first invitation has already cleared `firstLogin`, so this start schedules none, although
  // the user still isn't logged in.
  open();
  vi.advanceTimersByTime(5_000);
  vi.useRealTimers();
  expect(openPages()).toEqual(["HomePage"]);
});

test.each([
  ["is on another tab by then", (state: TrendsMainTabState) => state.setInView(false)],
  ["has been logged in meanwhile", () => [sessionStore.setToken("token"), sessionStore.clear()]],
])("a new user who %s isn't sent to the login page", (_, goOn) => {
  vi.useFakeTimers();
  appUtilsStore.save({ firstLogin: true });
  goOn(open());
  vi.advanceTimersByTime(2_000);
  vi.useRealTimers();
  expect(openPages()).toEqual(["HomePage"]);
});

test("recommended funds get their own returns, in whatever order these come", async () => {
  const items = ["1", "2", "3"].map((fundCode) => AdSlotItemVO.read({ fundCode, changeType: "1y" }));
  const yields = new AdSlotYields();
  // The reply is in another order than the items and lacks fund 2. Returns must be matched by fund
  // code, and a return of 0 must stay distinct from a missing one.
  const data = [
    { code: "3", value: 0 },
    { code: "1", value: -1.25 },
  ];
  await world.reply({ path: "/productIndicators", body: success(data) });
  await yields.load(items);
  expect(items.map((item) => yields.changeOf(item))).toEqual([-1.25, undefined, 0]);
});

// Returns get a sign, one decimal and a percent sign, so 3 becomes "+3.0%". A `nav` is a price and
// gets neither sign nor percent.
test.each([
  ["1y", 5.2, "+5.2%"],
  ["3m", -0.8, "-0.8%"],
  ["whole", 3, "+3.0%"],
  ["nav", 1.0234, "1.0234"],
  ["1y", undefined, "--"],
])("a figure of type %s and value %s is shown as %s", (type, change, text) => {
  expect(formatChange(type, change)).toBe(text);
});

test.each([
  [{ articleType: ["观点"], readingQuantity: 12, postDate: "2026-03-18 09:05:00" }, "观点 · 12阅读量 · 09:05"],
  [{ articleType: ["观点"], postDate: "2026-03-07 09:05:00" }, "观点 · 0阅读量 · 03-07"],
  [{}, "0阅读量"],
])("an article with %j is described as %s", (article, facts) => {
  // Months count from 0, so the reference day is 18 March 2026. An article of that day shows its
  // time, an older one its date. Missing parts are left out along with their separator, but a
  // missing reading quantity counts as 0.
  expect(factsOf(ArticleVO.read(article), new Date(2026, 2, 18))).toBe(facts);
});

test("the floating icon opens its activity only after the activity has begun", () => {
  // The start times lie far in the future or in the past, so the outcome doesn't depend on the day
  // of the test run.
  const icon = (beginTime: string, jumpUrl = "https://example.com") => FloatIconVO.read({ beginTime, jumpUrl });
  openFloatIcon(icon("2099-01-01 00:00:00"));
  expect(toastText()).toBe("活动暂未开始");
  openFloatIcon(icon("", ""));
  expect(toastText()).toBe("暂未开放,请稍后重试");
  openFloatIcon(icon("2020-01-01 00:00:00"));
  expect(openPages()).toEqual(["HomePage", "WebViewPage"]);
});
