/*
 * Tests the bridge between web pages and the app by running the page's side for real. Each
 * simulated page executes the state's start script in a `node:vm` context, then posts through the
 * channel objects that the script has put on its window. Messages pass through `WebViewPageState`
 * to the registered channels and actions, and answers come back as scripts run in the same
 * context. The tests compare the recorded answers, the app's page stack and the mocked trade
 * features. Session, simulated back-end and page stack are shared by all tests, so they are reset
 * before each one.
 */
import { createContext, runInContext } from "node:vm";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { type OpenPage, pageStack } from "@/ui_kit/navigation/PageStack";
import { openPages } from "../../../tests/screen";
import { worldAt } from "../../../tests/world";
import { provideWebFeatures, type WebFeatures } from "../features";
import { decorateUrl } from "../page/pageAddress";
import { WebViewPageState } from "../page/WebViewPageState";
import { registerAppJockeyActions } from "./appActions";
import { registerAppJsChannels } from "./appChannels";
import { registerPageActions } from "./pageActions";

// The registries are module-wide maps that no test clears, so registering once here serves the
// whole suite.
registerAppJsChannels();
registerAppJockeyActions();
registerPageActions();

const world = worldAt(location.origin);
const ownSite = `${addresses.tradeSite}/#/`;
const foreignSite = "https://partner.example/";

/**
 * Pages created during the current test. The hook after each test empties the list and ends their
 * lives, so nothing of them runs on into the next test.
 */
const shown: WebViewPageState[] = [];

/** A web page as the phone's web view runs it: with the app's channels, in a window of its own. */
class ShownWebPage {
  /**
   * One entry for each call of the page's function `answer`, in order. A single argument is stored
   * bare and several as an array, so `answer("a")` adds "a", but `answer("a", "b")` adds ["a",
   * "b"].
   */
  answers: unknown[] = [];
  state: WebViewPageState;
  readonly window: Record<string, unknown> & { location: { origin: string } };

  /**
   * The default for `page` is evaluated at each call, so the page's entry must be on top of the
   * stack before the constructor runs. `isPart` marks a page that is embedded in a tab instead of
   * having an entry of its own.
   */
  constructor(url: string, page: OpenPage | undefined = pageStack.top, isPart = false) {
    this.state = new WebViewPageState({ url, page: page as OpenPage, isPart });
    const answer = (...values: unknown[]) => this.answers.push(values.length > 1 ? values : values[0]);
    // The sender's address stays the one given to the constructor, even if a test changes
    // `location.origin` later.
    const postMessage = (text: string) => this.state.onMessage(text, url);
    this.window = { location: { origin: new URL(url).origin }, ReactNativeWebView: { postMessage }, answer };
    // `createContext` returns the object it was given, so `window.window` is the window itself.
    // Objects that a script sets on `window` therefore become globals that later scripts can call
    // by name.
    this.window.window = createContext(this.window);
    const run = (script: string) => {
      try {
        runInContext(script, this.window);
      } catch {
        // Errors are ignored, for example if the page lacks a function that the script calls.
      }
    };
    // The state needs its web view before the start script runs, because answers travel through
    // this `run`. Going back and reloading do nothing here.
    this.state.created({ run, goBack() {}, reload() {}, capture: async () => "" });
    run(this.state.startScript);
    this.state.start();
    shown.push(this.state);
  }

  /**
   * A string is posted unchanged, so tests can send broken JSON. Posting on a channel that the
   * page wasn't given throws, because the window has no such object.
   */
  post(channel: string, message: object | string): void {
    const text = typeof message === "string" ? message : JSON.stringify(message);
    (this.window[channel] as { postMessage(text: string): void }).postMessage(text);
  }

  /**
   * The parameters are JSON inside JSON: they are a text within the message, which is itself made
   * into a text.
   */
  ask(action: string, params: object = {}): void {
    this.post("jockey", { action, params: JSON.stringify(params), callback: "answer" });
  }
}

/**
 * Pushes the entry first, because the constructor takes the top of the stack as its page.
 */
function openWebPage(url: string): ShownWebPage {
  pageStack.push("WebViewPage", { url });
  return new ShownWebPage(url);
}

/**
 * The check before a trade passes at once. The other features only record their calls, so a test
 * takes the callback from `lastCall` and decides itself when the purchase ends.
 */
const features = {
  checkBeforeTrade: vi.fn((onPass: () => void) => onPass()),
  entryFundPurchaseSubscribePage: vi.fn<WebFeatures["entryFundPurchaseSubscribePage"]>(),
  entryAipPage: vi.fn(),
  sellOrConvert: vi.fn(),
  showExchangedCardsDialog: vi.fn(),
};
provideWebFeatures(features);

afterEach(() => {
  for (const state of shown.splice(0)) state.life.end();
});
beforeEach(async () => {
  // Clears the recorded calls but keeps the implementation of `checkBeforeTrade`.
  vi.clearAllMocks();
  await world.reset();
  sessionStore.clear();
  await Promise.resolve();
  resetToPage("HomePage");
});

describe("a page of another site", () => {
  test("may set its title, show toasts and close, but nothing else", () => {
    sessionStore.setToken("secret");
    const page = openWebPage(foreignSite);
    expect(page.window).toHaveProperty("toast");
    expect(page.window).not.toHaveProperty("login");

    page.post("setTitle", { title: "伙伴" });
    page.ask("login");
    page.ask("fundDetail", { code: "000001" });
    // The page has no object for this channel, so the message is handed to the state directly, as
    // a page could do through `ReactNativeWebView`.
    page.state.onMessage(JSON.stringify({ channel: "inviteFriend", message: "" }), foreignSite);
    expect(page.state.title).toBe("伙伴");
    expect(page.answers).toEqual([]);
    expect(openPages()).toEqual(["HomePage", "WebViewPage"]);

    // Taken before closing, since the top of the stack is a different page afterwards. The page's
    // value must not become the result.
    const { result } = pageStack.top as OpenPage;
    page.ask("closeWindow", { value: "forged" });
    return expect(result).resolves.toBeUndefined();
  });

  test("doesn't get an answer that was meant for the previous page", async () => {
    const page = openWebPage(ownSite);
    page.ask("login");
    // Simulates that the web view has moved to another site between the request and the end of the
    // login.
    page.window.location.origin = new URL(foreignSite).origin;
    page.window.loginFinished = page.window.answer;
    logIn();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "WebViewPage"]));
    expect(page.answers).toEqual([]);
  });

  test("opens above one of our own pages, not in its place", () => {
    const page = openWebPage(ownSite);
    page.state.finished(ownSite);
    expect(page.state.mayGoTo(`${addresses.contentSite}/`)).toBe(true);
    expect(page.state.mayGoTo(foreignSite)).toBe(false);
    expect(pageStack.top?.args).toEqual({ url: foreignSite });
  });
});

describe("in an older web view, where a frame's messages have the address of the page around it,", () => {
  test("a frame may do only what every site may, and gets no answer", () => {
    sessionStore.setToken("secret");
    const page = openWebPage(ownSite);
    // Builds the message by hand without the secret word. The address is that of our own site, so
    // only the missing word tells the app that a frame may have sent it.
    const post = (action: string, params: object) => {
      const message = JSON.stringify({ action, params: JSON.stringify(params), callback: "answer" });
      page.state.onMessage(JSON.stringify({ channel: "jockey", message }), ownSite);
    };
    post("login", {});
    post("setRightActions", { actions: [{ type: "text", data: "一" }] });
    page.state.rightActions[0]?.onPress();
    expect([page.state.rightActions.length, page.answers]).toEqual([1, []]);
  });

  test("other sites can't read the secret word of our own", () => {
    const { state } = openWebPage(foreignSite);
    const foreign = { location: { origin: new URL(foreignSite).origin }, androidBridge: {}, read: [] as unknown[] };
    const window = createContext(Object.assign(foreign, { window: foreign }));
    // `spy.caller` could expose the calling function, whose source text might contain the word.
    // The engine gives null if the caller is strict. Expecting two nulls also proves that the
    // replaced functions were really called, for example `forEach` by `offer`.
    const spy = "function spy() { read.push(spy.caller); return [].slice.call(arguments); }";
    runInContext(`androidBridge.setCacheMode = Array.prototype.forEach = ${spy}`, window);
    runInContext(`(function () {\n${state.startScript};\n})();`, window);
    expect(foreign.read).toEqual([null, null]);
  });
});

test("a redirect to another site doesn't get the parameters that the app has added", () => {
  sessionStore.setToken("secret");
  const page = openWebPage(ownSite);
  // The fragment holds "#/" followed by what `decorateUrl` adds. Only "#/" may survive in the
  // address that is opened instead.
  const fragment = new URL(decorateUrl(ownSite, { width: 375, height: 812 }, 47)).hash;
  expect(page.state.mayGoTo(foreignSite + fragment)).toBe(false);
  expect(page.state.address).toBe(`${foreignSite}#/`);
});

test.each(["javascript:alert(1)", " javascript:alert(1)", "file:///data/box", "intent://a#Intent;end"])(
  "%s isn't opened as a web page",
  (url) => expect(new WebViewPageState({ url, page: pageStack.top as OpenPage, isPart: false }).status).toBe("refused"),
);

test("channels that are added late or twice don't replace the page's own functions", () => {
  const page = openWebPage(ownSite);
  const { answer } = page.window;
  page.window.share = answer;
  // Runs the script a second time. It skips names that the window already has, so the page's own
  // `share` stays.
  page.state.webView?.run(page.state.startScript);
  expect(page.window.share).toBe(answer);
  expect(page.window).toHaveProperty("login");
});

/** Simulates the login page after the user has logged in. */
function logIn(): void {
  // The login page must be on top. The store is filled before `onDone`, because `logInFor` answers
  // only if the session's generation has changed and somebody is logged in. The apostrophe in the
  // token shows whether answers are quoted correctly.
  const { args } = pageStack.top as OpenPage;
  sessionStore.setToken("token'1");
  sessionStore.setUser(UserInfoVO.read({ uid: 10001 }));
  (args as { onDone: (isLoggedIn: boolean) => void }).onDone(true);
}

const answersOf = (page: ShownWebPage, ...answers: unknown[]) =>
  vi.waitFor(() => expect(page.answers).toEqual(answers));

describe("a login for a page", () => {
  test("returns to that page, and answers all its requests", async () => {
    openWebPage(ownSite);
    const page = openWebPage(ownSite);
    page.post("login", { callback: "answer" });
    page.ask("login");
    // With another page above the login page, the next request must still find the login page
    // among the pages above and wait for it, rather than open a second one.
    pageStack.push("BindMobilePage", {});
    page.ask("register");
    pageStack.top?.close();
    logIn();
    expect(openPages()).toEqual(["HomePage", "WebViewPage", "WebViewPage"]);
    await answersOf(page, "token'1", "token'1", "token'1");
  });

  test("returns to the page below if the page has closed itself", () => {
    openWebPage(ownSite);
    const page = openWebPage(ownSite);
    page.ask("login");
    page.post("closeWindow", "");
    logIn();
    expect(openPages()).toEqual(["HomePage", "WebViewPage"]);
  });

  test("isn't needed while the session is valid, which one request finds out for all calls", async () => {
    sessionStore.setToken("one");
    await world.change({ sessions: { one: 10001 } });
    const page = openWebPage(ownSite);
    // Both requests arrive before the back-end replies, so `askBackEnd` gives them the same
    // promise.
    for (const _ of ["first", "second"]) page.ask("login");
    await answersOf(page, "one", "one");
    expect(await world.requests("/retail/member/info")).toHaveLength(1);
    await world.change({ sessions: { one: 0 } });
    // This check waits for the pause after the previous one, and only then finds the session
    // expired.
    page.ask("login");
    await vi.waitFor(() => expect(openPages().at(-1)).toBe("UserPasswordLogonPage"));
    logIn();
    await answersOf(page, "one", "one", "token'1");
  });

  test("isn't needed if the session can't be checked", async () => {
    sessionStore.setToken("one");
    // A lost reply doesn't say that the session has expired, so `refusalOfSession` completes with
    // `undefined` and the token counts as valid.
    await world.reply({ path: "/retail/member/info", drop: true });
    const page = openWebPage(ownSite);
    page.ask("login");
    await answersOf(page, "one");
  });

  test("returns to the tabs if the page is one of them, which can't be closed or replaced", () => {
    const tab = new ShownWebPage(`${addresses.communitySite}home`, pageStack.top, true);
    tab.ask("login");
    logIn();
    tab.post("closeWindow", "");
    expect(openPages()).toEqual(["HomePage"]);
    tab.post("replaceWindow", { url: ownSite });
    expect(openPages()).toEqual(["HomePage", "WebViewPage"]);
  });

  test("gives no answer if the user cancels it", async () => {
    // With a token present, being logged in isn't enough for an answer: the generation must also
    // have changed, which closing the page doesn't do.
    sessionStore.setToken("one");
    const page = openWebPage(ownSite);
    page.post("register", { callback: "answer" });
    pageStack.top?.close();
    await Promise.resolve();
    expect([openPages(), page.answers]).toEqual([["HomePage", "WebViewPage"], []]);
  });
});

describe("a purchase for a page", () => {
  // Too large for an exact JavaScript number, so it would lose its last digits if it reached the
  // page as anything but a text.
  const orderNo = "2026123100000000014";

  test.each([
    ["answer", [orderNo]],
    ["answer('done')", ["done"]],
    ["", []],
  ])("calls the channel's callback %j", (callback, answers) => {
    const page = openWebPage(ownSite);
    page.post("fundTrade", { code: "000001", riskLevel: 2, callback });
    const [code, riskLevel, onDone] = features.entryFundPurchaseSubscribePage.mock.lastCall ?? [];
    expect([code, riskLevel]).toEqual(["000001", 2]);
    onDone?.(true, orderNo);
    expect(page.answers).toEqual(answers);
  });

  test("answers an action with a text that never runs as code", () => {
    const page = openWebPage(ownSite);
    page.ask("fundTrade", { code: "000001" });
    // Pasted unquoted between `answer("` and `")`, this text would make two calls, with "" and
    // "injected". It must arrive as one text.
    features.entryFundPurchaseSubscribePage.mock.lastCall?.[2]?.(true, `"); answer("injected`);
    expect(page.answers).toEqual([`"); answer("injected`]);
  });
});

test("a sale for a page has no target fund, a conversion does", () => {
  const page = openWebPage(ownSite);
  const fund = { code: "000001", name: "岚石", redeemable: true, convertible: false };
  // Both actions get a target code, but only the conversion may pass it on.
  for (const action of ["entrySell", "entryConvert"]) page.ask(action, { ...fund, targetCode: "000002" });
  expect(features.sellOrConvert.mock.calls).toEqual([[fund], [{ ...fund, targetCode: "000002" }]]);
});

test.each([
  ["entryOrderDetail", { orderNo: 2026 }, { orderNo: "2026" }],
  ["entryAIPDetail", { code: 3, planId: 7, tradeType: "2" }, { code: "000003", protocolNo: "7", tradeType: 2 }],
  ["openFundUnionAddWatchList", { fundCodeList: [3, "000005"] }, { codes: ["000003", "000005"] }],
])("%s accepts numbers as texts, and texts as numbers", (action, params, args) => {
  openWebPage(ownSite).ask(action, params);
  expect(pageStack.top?.args).toMatchObject(args);
});

test.each([
  ["3", 3],
  ["", undefined],
])("the risk level %j is read as %j", (riskLevel, expected) => {
  // The empty text must not become 0, which `Number("")` would give.
  openWebPage(ownSite).ask("fundTrade", { code: "000001", riskLevel });
  expect(features.entryFundPurchaseSubscribePage.mock.lastCall?.[1]).toBe(expected);
});

test("a button in the app bar answers with its index in the page's list", () => {
  const page = openWebPage(ownSite);
  page.ask("setRightActions", {
    actions: [{ type: "text", data: "一" }, { type: "menu" }, { type: "text", data: "三" }],
  });
  // The menu is skipped but still counts, so the third button answers "2" and not "1".
  for (const { type, onPress } of page.state.rightActions) if (type === "text") onPress();
  expect(page.answers).toEqual(["0", "2"]);
  page.ask("setRightActions", { actions: [] });
  expect(page.state.rightActions).toEqual([]);
});

test("a double tap opens only one page, which may open another page at once", () => {
  const page = openWebPage(ownSite);
  // The repeated address is dropped, while a different one opens at once. The comparison skips the
  // home page and the asking page.
  for (const path of ["FundList", "FundList", "FundInfo"]) page.post("openWindow", { url: ownSite + path });
  expect(pageStack.open.slice(2).map(({ args }) => args)).toMatchObject([
    { url: `${ownSite}FundList` },
    { url: `${ownSite}FundInfo` },
  ]);
});

test("a page can close all pages above a window by the window's name", () => {
  const page = openWebPage(ownSite);
  // The name is sent as a number and later matched as "7". The stack grows from three pages to
  // five, an unknown name closes none, and the right one leaves three.
  page.post("openWindow", { url: ownSite, key: 7 });
  for (const name of ["FundDetailPage", "WebViewPage"]) pageStack.push(name, {});
  page.ask("closeToWindow", { key: "missing" });
  expect(openPages()).toHaveLength(5);
  page.ask("closeToWindow", { key: "7" });
  expect(openPages()).toHaveLength(3);
});

test.each(["no JSON", "[]", '{"url":7}', '{"title":"no address"}'])("the message %s is ignored", (message) => {
  const page = openWebPage(ownSite);
  page.post("openWindow", message);
  page.post("jockey", message);
  expect(openPages()).toEqual(["HomePage", "WebViewPage"]);
});
