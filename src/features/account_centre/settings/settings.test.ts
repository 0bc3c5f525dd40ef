/*
 * Runs the settings against `world`, a simulated back-end that gives prepared replies and records
 * requests. A test prepares a reply, drives a page state, and then compares the switches, dialogs,
 * toasts and recorded requests. The saves run in the background, so the tests wait with
 * `vi.waitFor` or `world.settle` before they judge the outcome.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { host } from "@/core/host/host";
import { Lifetime } from "@/core/Lifetime";
import { ReplyCode } from "@/core/net/envelope";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { permissions } from "@/ui_kit/permissions/permissions";
import { closeCaptcha, passCaptcha } from "../../../../tests/phone";
import { dialogText, pressInDialog, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { rowsAbout } from "./about/rowsAbout";
import { clearCaches } from "./caches";
import { MessageSettingsPageState } from "./messages/MessageSettingsPageState";
import { NotificationSwitches } from "./messages/NotificationSwitches";

const world = worldAt(location.origin);
const SAVE = "/user/changeUserConfig";

// The order matters: the reset comes first, and the token "one" names the session that the line
// before it creates.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
  await world.change({ sessions: { one: 10001 } });
  sessionStore.setToken("one");
});

describe("the notification switches", () => {
  const open = () => new NotificationSwitches(new Lifetime());
  // Puts the master switch last. The expected arrays below rely on this order.
  const valuesOf = ({ switches: { master, others } }: NotificationSwitches) => [...others, master].map((s) => s.value);
  // Gives one array of values per save request, in the order of sending, so the length is the
  // number of saves.
  const saved = async () => {
    const requests = await world.requests(SAVE);
    return requests.map(({ body }) => (body as unknown as { value: boolean }[]).map(({ value }) => value));
  };

  test("are saved as the user has last chosen them, even after fast changes", async () => {
    const state = open();
    await state.saved.load();
    const count = valuesOf(state).length;
    // The delay keeps the first save under way while the further changes are made, so they have to
    // share one second request.
    await world.reply({ path: SAVE, delayMs: 100, body: success("") });
    state.setAll(false);
    state.setAll(true);
    for (const item of state.switches.others.slice(1)) state.set(item, false);
    await vi.waitFor(async () => expect(await saved()).toHaveLength(2));
    // The first of the others is still on, so the master switch is on too. With five switches this
    // is [true, false, false, false, true]: `count - 2` leaves out the first one and the master.
    expect((await saved())[1]).toEqual([true, ...Array(count - 2).fill(false), true]);
    const [last] = state.switches.others;
    // This was the last switch that was on, so the master switch has to go off with it, at once
    // and before the third save is sent.
    if (last) state.set(last, false);
    expect(valuesOf(state)).toEqual(Array(count).fill(false));
    await vi.waitFor(async () => expect(await saved()).toHaveLength(3));
  });

  // Each inner array is a list of arguments, so the extra brackets make `data` an empty array in
  // the first run and null in the second.
  test.each([[[]], [null]])("may be missing without an error (reply %j)", async (data) => {
    const state = open();
    await world.reply({ path: "/user/getUserConfig", body: success(data) });
    await state.saved.load();
    expect([state.saved.isEmpty, dialogText()]).toEqual([true, ""]);
  });

  test("show an error only if the back-end hasn't saved the change", async () => {
    const state = open();
    await state.saved.load();
    // The change is stored but its reply is lost, so the state can't tell from this request
    // whether the save worked.
    await world.reply({ path: SAVE, dropReply: true });
    const [first] = state.switches.others;
    if (first) state.set(first, !first.value);
    // Read after the change, so that it includes the new value, which has to survive both the lost
    // reply and the later failure.
    const before = valuesOf(state);
    // The first of these requests comes from `load`. The second one is the state asking what the
    // back-end has really stored.
    await vi.waitFor(async () => expect(await world.requests("/user/getUserConfig")).toHaveLength(2));
    await world.settle();
    expect([valuesOf(state), dialogText()]).toEqual([before, ""]);
    // This time nothing is stored, so the switches have to return to `before` and the user has to
    // see an error.
    await world.reply({ path: SAVE, status: 502 });
    state.setAll(false);
    await vi.waitFor(() => expect(dialogText()).not.toBe(""));
    expect(valuesOf(state)).toEqual(before);
    pressInDialog("我知道了");
  });

  test("are sent again after a captcha", async () => {
    const state = open();
    await state.saved.load();
    await world.reply({ path: SAVE, body: { code: ReplyCode.captchaNeeded, msg: "" } });
    state.setAll(false);
    await passCaptcha();
    // The first request was answered with the demand for a captcha, and the second is the
    // repetition after it was passed.
    await vi.waitFor(async () => expect(await saved()).toHaveLength(2));
    await world.settle();
    expect((await saved())[1]).toEqual(valuesOf(state));
    // Without this check, a state that had gone back to its old values and sent those would pass
    // too.
    expect(valuesOf(state)).not.toContain(true);
  });

  test("stay as they are saved if the user closes a captcha, even after two quick changes", async () => {
    const state = open();
    await state.saved.load();
    const before = valuesOf(state);
    // The delay lets the second change arrive before the first save is answered.
    await world.reply({ path: SAVE, delayMs: 50, body: { code: ReplyCode.captchaNeeded, msg: "" } });
    state.setAll(false);
    state.setAll(true);
    await closeCaptcha();
    await world.settle();
    // A single request shows that closing the captcha also drops the waiting second change instead
    // of sending it.
    expect([valuesOf(state), (await saved()).length]).toEqual([before, 1]);
  });
});

test("once the user allows notifications, the switches are as before, and the app doesn't ask again", async () => {
  const status = vi.spyOn(permissions, "status").mockResolvedValue("denied");
  vi.spyOn(permissions, "request").mockResolvedValue("restricted");
  const state = new MessageSettingsPageState();
  state.start();
  // Waits for the loaded switches as well as the banner, because the permission and the saved
  // values arrive independently.
  await vi.waitFor(() => expect(state.showsBanner && state.notifications.saved.value !== undefined).toBe(true));
  expect(state.isOn).toBe(false);
  // Only the status changes. A request would still give "restricted", so the switches can come on
  // only through the status.
  status.mockResolvedValue("granted");
  await state.setAll(true);
  expect(state.isOn).toBe(true);
  // Stands for a later visit to the page, which has to find the notifications on without any call
  // of `setAll`.
  const next = new MessageSettingsPageState();
  next.start();
  await vi.waitFor(() => expect(next.isOn).toBe(true));
  expect(dialogText()).toBe("");
  next.life.end();
  // Allowing notifications brings back the saved switches, so there is nothing to save.
  expect(await world.requests(SAVE)).toEqual([]);
  state.life.end();
});

test("a failed upload of the log isn't reported as a success", async () => {
  const report = () => rowsAbout.find(({ title }) => title === "异常反馈")?.open();
  await world.reply({ path: "/logan/logan/upload.json", status: 502 });
  // The toast of the failure has to appear before the second attempt, so that the prepared 502 is
  // used up by the first one.
  report();
  await vi.waitFor(() => expect(toastText()).toBe("日志上报失败，请稍后重试"));
  report();
  await vi.waitFor(() => expect(toastText()).toContain("日志上报成功"));
});

test("clearing the caches ends even if the phone never replies", async () => {
  // Must come before `clearCaches`, or its time limit would run on the real clock and the advance
  // below wouldn't reach it.
  vi.useFakeTimers();
  const silence = vi.spyOn(host, "getMessage").mockReturnValue(new Promise(() => {}));
  const cleared = clearCaches("清理成功");
  // The asynchronous variant also runs promise callbacks between timers. Any time limit of up to
  // four seconds passes.
  await vi.advanceTimersByTimeAsync(4_000);
  await cleared;
  expect(toastText()).toBe("清理成功");
  silence.mockRestore();
  vi.useRealTimers();
});
