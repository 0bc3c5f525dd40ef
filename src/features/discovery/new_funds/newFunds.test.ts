import { beforeEach, expect, test, vi } from "vitest";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";
import { toast } from "@/ui_kit/dialog/toast";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { tradingMorning } from "../../../../tests/clock";
import { passCaptcha } from "../../../../tests/phone";
import { dialogText, pressInDialog, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { parseMoment, timeLeft } from "./detail/Countdown";
import { NewFundDetailPageState } from "./detail/NewFundDetailPageState";
import { NewFundListPageState } from "./list/NewFundListPageState";
import { fundActionOf } from "./subscription";

const world = worldAt(location.origin);
const LIST = "/market/fund/newIssued";
const DETAIL = "/market/fund/newIssuedDetail";
const REMINDER = "/retail/subscriber/openSubscriber";

beforeEach(async () => {
  await world.reset(tradingMorning);
  await world.change({ sessions: { "session-of-10001": 10001 } });
  sessionStore.setToken("session-of-10001");
  pageStack.reset("HomePage", undefined);
});

test.each([
  ["2024.03.01 09:30", "01 23 14 40"],
  ["2024.03.01", "01 13 44 40"],
  ["2024.12.31 09:30", "306 23 14 40"],
  ["2024.02.28 10:15", "00 00 00 00"],
])("the countdown to %s shows %s", (text, left) => {
  const now = new Date(2024, 1, 28, 10, 15, 20).getTime();
  expect(timeLeft(parseMoment(text), now).join(" ")).toBe(left);
});

test.each(["", "2024.03", "2024.03.01 09", "待定", "2024.03.x"])("%j isn't read as a date", (text) => {
  expect(parseMoment(text)).toBeUndefined();
});

test("a reminder is set once the user agrees, and shows on both pages", async () => {
  const list = new NewFundListPageState();
  list.start();
  await vi.waitFor(() => expect(list.upcomingFunds.length).toBeGreaterThan(0));
  const [fund] = list.upcomingFunds;
  const detail = new NewFundDetailPageState(fund?.code ?? "");
  detail.start();
  await vi.waitFor(() => expect(detail.fund.value).toBeDefined());
  const actions = () => [
    fundActionOf(fund ?? {}, list.reminders),
    fundActionOf(detail.fund.value ?? {}, detail.reminders),
  ];
  expect(actions().map(({ text }) => text)).toEqual(["预约提醒", "预约提醒"]);

  await world.reply({ path: REMINDER, body: { code: "B0001", msg: "系统繁忙" } });
  for (const result of ["系统繁忙", "设置预约提醒成功"]) {
    actions()[1]?.run();
    expect(dialogText()).toContain("新基预约提醒");
    pressInDialog("同意");
    await vi.waitFor(() => expect(toastText()).toBe(result));
  }
  await vi.waitFor(() => expect(actions().map(({ text }) => text)).toEqual(["已提醒", "已提醒"]));
  expect((await world.requests(REMINDER)).map(({ body }) => body)).toContainEqual({
    subTypeEnum: "new",
    productCode: fund?.code,
    subSwitch: true,
  });
  eventBus.fire(new LoginStateEvent("user_logon"));
  await vi.waitFor(() => expect(actions()[0]?.text).toBe("预约提醒"));
  list.life.end();
  detail.life.end();
});

test("a failed reload shows a message only if the page has no funds yet", async () => {
  await world.reply({ path: LIST, body: { code: "B0001", msg: "系统繁忙" } });
  const list = new NewFundListPageState();
  await list.issued.renew();
  expect([list.issued.status, toastText()]).toEqual(["failed", "系统繁忙"]);
  await list.issued.renew();
  toast.hide();
  await world.reply({ path: LIST, status: 502 });
  await list.issued.renew();
  expect([list.issued.status, toastText(), list.fundsOnSale.length]).toEqual(["loaded", "", 2]);
});

test("the countdown runs to the sale's start, then to its end, and ignores an unreadable date", async () => {
  const fund = {
    code: "000285",
    name: "岚石机器人",
    startSubscribeDate: "2026.03.19 10:30",
    deadline: "2026.03.28 10:30",
  };
  const answer = (more: object) => world.reply({ path: DETAIL, body: success({ ...fund, ...more }) });
  const state = new NewFundDetailPageState("000285");
  const days = () => Number(state.countdown.texts[0]) + Math.round(Number(state.countdown.texts[1]) / 24);
  await world.reply({ path: DETAIL, body: { code: "A0302" } });
  await answer({ onSell: false });
  state.start();
  await passCaptcha();
  await vi.waitFor(() => expect(days()).toBe(1));
  await answer({ onSell: true });
  await state.fund.load();
  expect(days()).toBe(10);
  await answer({ onSell: true, deadline: "售完即止" });
  await state.fund.load();
  expect(days()).toBe(10);
  state.life.end();
});

test("putting a fund on the watch list and taking it off is reported with swapped event names", async () => {
  registerRecordAdapters();
  await watchListStore.open();
  const report = vi.spyOn(Analytics, "onEvent");
  const state = new NewFundDetailPageState("000285");
  for (const isWatched of [true, false]) {
    state.toggleWatched();
    expect(state.isWatched).toBe(isWatched);
  }
  const events = ["FundDetailRmoveFromWatchListClick", "FundDetailAddToWatchListClick"];
  expect(report.mock.calls).toEqual(events.map((name) => [name, { code: "000285" }]));
});
