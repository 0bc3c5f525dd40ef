/*
 * Tests the fund search by typing into a real `FundSearchPageState` while a simulated server
 * answers. Replies are queued before the text that triggers the request, and the checks then poll
 * the state until it shows the expected view and funds. The recorded keywords tell which searches
 * were really sent. The tests share the history store, the page stack and the server, so
 * `beforeEach` resets these and starts a new state.
 */
import { beforeEach, expect, test, vi } from "vitest";
import "@/api/market/MarketApi";
import { transferData } from "@/core/store/preferences";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { openPages, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { FundSearchPageState } from "./FundSearchPageState";
import { openFoundFund } from "./openFoundFund";

const world = worldAt(location.origin);
const PATH = "/market/search";
/**
 * Called without codes, this is a successful reply in which both lists are empty.
 */
const found = (...codes: string[]) =>
  success({ productItems: codes.map((code) => ({ code, name: `基金${code}` })), fundManagerItems: [] });

let state: FundSearchPageState;
const type = (text: string) => state.field.edit(text);
/**
 * View and codes are compared together, so `isShown("waiting")` also demands that no funds are
 * left in the state.
 */
const isShown = (view: string, ...codes: string[]) =>
  vi.waitFor(() => expect([state.view, ...state.funds.map(({ code }) => code)]).toEqual([view, ...codes]));
const keywords = async () => (await world.requests(PATH)).map(({ query }) => query.keyword);

beforeEach(async () => {
  await world.reset();
  await searchHistoryStore.clear();
  pageStack.reset("HomePage", undefined);
  // The state needs the page that `push` returns, so the stack is reset first.
  state = new FundSearchPageState(pageStack.push("FundSearchPage", undefined));
  await state.start();
});

test("only the results for the last typed text are shown, even if an earlier reply comes later", async () => {
  await world.reply({ path: PATH, held: true, body: found("1") });
  await world.reply({ path: PATH, body: found("2") });
  // This text is replaced without a pause, and the keywords checked below show that no request was
  // sent for it.
  type("成");
  type("成长");
  await vi.waitFor(async () => expect(await keywords()).toEqual(["成长"]));
  await isShown("waiting");
  type("成长混合");
  await isShown("found", "2");
  await world.settle();
  // The same check as before `settle`: the held reply with fund 1 must not replace fund 2.
  await isShown("found", "2");
  expect(await keywords()).toEqual(["成长", "成长混合"]);
});

test("a code is found by full-width digits", async () => {
  // The first two digits are full-width and the other four are plain ASCII.
  type("００0003");
  await isShown("found", "000003");
});

test("emptying the field removes the results at once", async () => {
  await world.reply({ path: PATH, body: found("1") });
  type("成长");
  await isShown("found", "1");
  state.clear();
  // There is no `waitFor` here, because the text and the view must have changed by the time
  // `clear` returns.
  expect([state.field.text, state.view]).toEqual(["", "start"]);
  await world.reply({ path: PATH, held: true, body: found("2") });
  type("[*");
  // Fund 1 from the earlier search must not show up again while the new one is waiting.
  await isShown("waiting");
});

test("hot funds that the first tab couldn't load are loaded by the search, and can be tried again there", async () => {
  transferData.hotFunds = [];
  await world.reply({ path: "/market/follow/home", drop: true });
  await state.start();
  await vi.waitFor(() => expect(state.hotFundsLoader.status).toBe("failed"));
  await state.hotFundsLoader.load();
  expect(state.hotFunds.length).toBeGreaterThan(0);
  // The state has to follow the stored list even after its own loader has succeeded.
  transferData.hotFunds = [{ code: "000003" }];
  expect(state.hotFunds).toEqual([{ code: "000003" }]);
});

test("a failed search can be repeated, and a reply without one of its lists changes nothing", async () => {
  await world.reply({ path: PATH, body: { code: "B0001", msg: "系统繁忙" } });
  type("成长");
  await isShown("failed");
  expect(toastText()).toBe("系统繁忙");
  const isComposing = true;
  // An edit during text composition hides the toast but must not start a search.
  state.field.edit("成长h", isComposing);
  expect(toastText()).toBe("");
  await world.reply({ path: PATH, body: found("1") });
  state.retry();
  await isShown("found", "1");
  await world.reply({ path: PATH, body: success({ productItems: [] }) });
  type("稳健");
  // The three requests are the failed search, its repetition and this one, so the composed text
  // has sent none.
  await vi.waitFor(async () => expect(await keywords()).toHaveLength(3));
  await isShown("found", "1");
  await world.reply({ path: PATH, body: found() });
  type("稳");
  await isShown("nothing");
});

test("a fund opened from the results is among the recently visited ones until the user clears them", async () => {
  await world.reply({ path: PATH, body: found("000003") });
  type("成长");
  await isShown("found", "000003");
  for (const fund of state.funds) openFoundFund(fund);
  expect(openPages().at(-1)).toBe("FundDetailPage");
  type("");
  await isShown("start");
  expect(state.recentFunds).toMatchObject([{ code: "000003", name: "基金000003" }]);
  state.clearHistory();
  expect(state.recentFunds).toEqual([]);
  // `recentFunds` is empty at once, whereas the store's entries are polled until they are gone.
  await vi.waitFor(() => expect(searchHistoryStore.entries()).toEqual([]));
});
