import { AppState, type AppStateStatus } from "react-native";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { ReplyCode } from "@/core/net/envelope";
import { appUtilsStore } from "@/core/store/appStores";
import { readDeviceToken, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { closeCaptcha, phone } from "../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText } from "../../../tests/screen";
import { worldAt } from "../../../tests/world";
import { loadBaseConfig } from "../baseConfig";
import type { HomeArguments } from "./HomeArguments";
import { HomePageState } from "./HomePageState";
// Imported here, because a test would otherwise spend too much of its time on loading these modules.
import "@/features/account_centre";
import "@/features/verification";

const world = worldAt(location.origin);

function open(args?: HomeArguments): HomePageState {
  resetToPage("HomePage", args);
  const state = new HomePageState(pageStack.top as NonNullable<typeof pageStack.top>, args);
  state.start();
  return state;
}

function showCommunity(showCommunityTab: boolean): void {
  transferData.write("qlo_baseConfig_infosec", JSON.stringify({ showCommunityTab }));
}

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  await appUtilsStore.open();
  appUtilsStore.save({ firstLogin: true });
  transferData.write("show_watch_g", false);
});

test.each([
  ["my", true, "my"],
  ["community", true, "community"],
  ["community", false, "trends"],
  [undefined, true, "trends"],
] as const)("asked for the tab %s, with 社区 shown: %s, the main page selects %s", (initTab, hasCommunity, tab) => {
  showCommunity(hasCommunity);
  expect(open({ initTab }).selectedTab).toBe(tab);
});

test("after a start without network, selecting a tab loads the configuration, but only once", async () => {
  const CONFIG = "/third/app/globalConfig";
  const asked = async () => (await world.requests(CONFIG)).length;
  transferData.remove("qlo_baseConfig_infosec");
  await world.reply({ path: CONFIG, times: 2, drop: true });
  await loadBaseConfig();
  const home = open();
  home.selectTab("wealth");
  home.selectTab("my");
  expect(home.shownTabs).not.toContain("community");
  await vi.waitFor(() => expect(home.shownTabs).toContain("community"), 5_000);
  home.selectTab("trends");
  expect(await asked()).toBe(4);
});

describe("a tapped advert", () => {
  test.each([
    [{ whetherJump: "JUMP_FUND", productCode: "000001", productName: "岚石" }, "FundDetailPage"],
    [{ whetherJump: "JUMP_FUND", productCode: "000001", productName: "" }, undefined],
    [{ whetherJump: "JUMP_NEW_FUND" }, "NewFundListPage"],
    [{ whetherJump: "JUMP_WEB", webLink: "https://example.com" }, "WebViewPage"],
    [{ whetherJump: "INVITE_USER" }, undefined],
  ])("%j opens %s", async (args, page) => {
    sessionStore.clear();
    open(args);
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(openPages()).toEqual(page ? ["HomePage", page] : ["HomePage"]);
  });
});

test("a second press of the back key within two seconds closes the app", () => {
  const leave = vi.fn();
  Object.assign(location, { replace: leave });
  vi.useFakeTimers();
  open();
  const presses = [0, 2_500, 1_000].map((pause) => {
    vi.advanceTimersByTime(pause);
    expect(pageStack.top?.takesBack()).toBe(true);
    return leave.mock.calls.length;
  });
  vi.useRealTimers();
  expect(presses).toEqual([0, 0, 1]);
});

test("values from the native code are stored unless they are empty, and links are opened", () => {
  open();
  phone().emit("deviceTokenStr", { value: "push" });
  phone().emit("deviceTokenStr", { value: "" });
  expect(readDeviceToken()).toBe("push");
  phone().emit("URLSchemes", { a: "web", p: "https%3A%2F%2Fexample.com%2F%3Fq%3D1+1" });
  expect(pageStack.top?.args).toMatchObject({ url: "https://example.com/?q=1+1" });
});

test("a user who isn't verified yet is told so once after the login", async () => {
  await world.change({ sessions: { token: 10002 }, users: { "13800000002": { hasUpdatedInterest: true } } });
  sessionStore.setToken("token");
  const home = open();
  await vi.waitFor(() => expect(dialogText()).toContain("您还未实名认证"));
  expect(home.interestFlag).toBe(true);
  pressInDialog("暂不认证");
  open();
  await vi.waitFor(async () => expect(await world.requests("/retail/member/info")).toHaveLength(2));
  expect(dialogText()).toBe("");
});

test("a new user sees the guide, the reward and the missing verification one after another", async () => {
  await world.change({ sessions: { token: 10002 } });
  sessionStore.setToken("token");
  transferData.write("show_watch_g", true);
  vi.useFakeTimers({ shouldAdvanceTime: true });
  open({ registerStatus: "success" });
  const seesAtLength = (page: string, text: string) =>
    vi.waitFor(async () => {
      await vi.advanceTimersByTimeAsync(5_000);
      expect([openPages().at(-1), dialogText()]).toEqual([page, expect.stringContaining(text)]);
    });
  await vi.waitFor(async () => expect(await world.requests("/retail/member/info")).toHaveLength(1));
  await seesAtLength("GuideOverlayPage", "");
  expect(dialogText()).toBe("");
  pageStack.top?.close();
  await seesAtLength("HomePage", "注册任务完成");
  pressInDialog("我知道了");
  await seesAtLength("HomePage", "您还未实名认证");
  vi.useRealTimers();
});

test.each([
  ["my", true],
  ["community", false],
] as const)("news mark the tab 社区 while the tab %s is selected: %s", async (tab, isMarked) => {
  await world.change({ sessions: { token: 10001 }, users: { "13800000001": { hasUpdatedInterest: true } } });
  sessionStore.setToken("token");
  showCommunity(true);
  const home = open();
  home.selectTab(tab);
  await home.refreshMemberInfo();
  expect(home.interestFlag).toBe(isMarked);
  sessionStore.clear();
  expect(home.interestFlag).toBe(false);
});

test("the user's record is loaded again on the next tab after a failure, and after a long absence", async () => {
  const reads = async () => (await world.requests("/retail/member/info")).length;
  const listen = vi.spyOn(AppState, "addEventListener");
  await world.change({ sessions: { token: 10001 } });
  sessionStore.setToken("token");
  await world.reply({ path: "/retail/member/info", status: 502 });
  const home = open({ initTab: "my" });
  await vi.waitFor(async () => expect(await reads()).toBe(1));
  await vi.waitFor(() => expect(toastText()).toContain("网络"));
  home.selectTab("trends");
  expect(toastText()).toBe("");
  await vi.waitFor(() => expect(sessionStore.user).toBeDefined());

  const before = await reads();
  const now = vi.spyOn(Date, "now");
  const comeBackAfter = (seconds: number) => {
    const turn = listen.mock.calls.at(-1)?.[1] as (state: AppStateStatus) => void;
    turn("background");
    now.mockReturnValue(Date.now() + seconds * 1_000);
    turn("active");
  };
  comeBackAfter(20);
  comeBackAfter(3_600);
  await vi.waitFor(async () => expect(await reads()).toBe(before + 1));
  now.mockRestore();
});

test("a captcha that the user has closed doesn't open again when they are back in the app", async () => {
  const listen = vi.spyOn(AppState, "addEventListener");
  const paths = ["/third/app/globalConfig", "/retail/member/info"];
  for (const path of paths) await world.reply({ path, times: 9, body: { code: ReplyCode.captchaNeeded, msg: "" } });
  const requests = async () => Promise.all(paths.map(async (path) => (await world.requests(path)).length));
  await world.change({ sessions: { token: 10001 } });
  sessionStore.setToken("token");
  loadBaseConfig();
  open();
  await vi.waitFor(async () => expect(await requests()).toEqual([2, 1]));
  await closeCaptcha();
  await world.settle();
  const turn = listen.mock.calls.at(-1)?.[1] as (state: AppStateStatus) => void;
  turn("background");
  turn("active");
  await world.settle();
  expect(await requests()).toEqual([2, 1]);
});
