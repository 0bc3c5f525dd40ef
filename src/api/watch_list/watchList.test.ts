import type { AppStateStatus } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { captchaShown } from "../../../tests/phone";
import { success, worldAt } from "../../../tests/world";
// Loads the modules before the tests, so that this doesn't count towards a test's timeout.
import ".";

const world = worldAt(location.origin);

/** Restarts the app on the same phone. If only the login's `token` is given, the app doesn't know the user yet. */
async function start({ uid, token }: { uid?: number; token?: string } = {}) {
  vi.resetModules();
  const { registerRecordAdapters } = await import("@/core/store/recordAdapters");
  const { transferData } = await import("@/core/store/preferences");
  const { sessionStore } = await import("@/core/store/SessionStore");
  const { watchListStore } = await import(".");
  const { eventBus } = await import("@/core/EventBus");
  const { TradeChange, TradeChangedEvent } = await import("@/core/events");
  const { passCaptcha } = await import("@/core/net/captcha");
  const listen = vi.spyOn((await import("react-native")).AppState, "addEventListener");
  registerRecordAdapters();
  await transferData.init();
  const actions: string[] = [];
  eventBus.onAny((event) => "action" in event && actions.push(event.action as string));

  async function logIn(user: number): Promise<void> {
    await world.change({ sessions: { [`session-of-${user}`]: user } });
    sessionStore.setToken(`session-of-${user}`);
    sessionStore.setUser(UserInfoVO.read({ uid: user }));
  }
  if (uid) await logIn(uid);
  if (token) sessionStore.setToken(token);
  await watchListStore.open();
  await watchListStore.refresh();
  const codes = () => watchListStore.list.map(({ code }) => code).join(" ");

  const tellOfPurchase = () => eventBus.fire(new TradeChangedEvent(TradeChange.purchased));

  function comeBackLater(): void {
    const turn = listen.mock.calls.at(-1)?.[1] as (state: AppStateStatus) => void;
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() });
    turn("background");
    vi.setSystemTime(Date.now() + 90_000);
    turn("active");
    vi.useRealTimers();
  }
  const phone = { passCaptcha, tellOfPurchase, comeBackLater };
  return { ...phone, store: watchListStore, session: sessionStore, codes, actions, logIn };
}

const CHEN = 10002;
const ZHOU = 10003;
const LIST = "/retail/watchList";
const UPLOAD = "/retail/watchlist/update";

/** Completes with a text for each upload to the back-end: the list's version and the codes of its funds. */
async function uploads() {
  const requests = await world.requests(UPLOAD);
  return requests.map(({ body }) => {
    const { version, watchItems } = body as { version: number; watchItems: { code: string }[] };
    return `${version}: ${watchItems.map(({ code }) => code).join(" ")}`;
  });
}

function onOtherPhone(version: number, codes: string, mobile = "13800000002") {
  const items = codes.split(" ").map((code, index) => ({ code, createTime: 100 - index }));
  return world.change({ users: { [mobile]: { watchList: { version, updatedAt: "", items } } } });
}

beforeEach(async () => {
  await world.reset();
  for (const name of ["preference", "user-watch-list", "qlo_token_data"]) localStorage.setItem(`box/${name}`, "");
});

test("changes are sent automatically and together, and are kept on the phone", async () => {
  const phone = await start({ uid: CHEN });
  for (const code of ["000001", "000002", "000003"]) phone.store.add({ code });
  await phone.store.refresh();
  phone.store.add({ code: "000001" });
  expect(phone.store.remove("000002")).toBe(true);
  await phone.store.refresh();
  expect(await uploads()).toEqual(["1: 000003 000002 000001", "2: 000001 000003"]);
  expect(phone.actions).toEqual(["load", "save", "save", "save", "merge", "save", "delete"]);
  await world.reply({ path: LIST, times: 9, drop: true });
  expect((await start({ uid: CHEN })).codes()).toBe("000001 000003");
});

test("the back-end's data about a fund are kept, even while another user's list is shown", async () => {
  await onOtherPhone(1, "000001");
  const phone = await start({ uid: CHEN });
  const told = phone.store.list;
  expect(told).toMatchObject([{ code: "000001", name: expect.any(String), userHolding: false }]);
  await world.reply({ path: UPLOAD, drop: true });
  phone.store.reorder(phone.store.list);
  phone.store.add({ code: "000002", name: "岚石" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
  phone.session.clear();
  await world.reply({ path: LIST, times: 9, drop: true });
  await phone.logIn(CHEN);
  await phone.store.refresh();
  expect(phone.store.list).toMatchObject([{ name: "岚石" }, { ...told[0], createTime: expect.any(Number) }]);
});

test("lists changed on two phones are merged, and funds that either has removed stay out", async () => {
  await onOtherPhone(3, "000001 000002 000003");
  const phone = await start({ uid: CHEN });
  await onOtherPhone(4, "000004 000001 000003");
  phone.store.remove("000003");
  phone.store.add({ code: "000005" });
  await phone.store.refresh();
  expect(phone.codes()).toBe("000005 000001 000004");
  expect(await uploads()).toEqual(["4: 000005 000001 000002", "5: 000005 000001 000004"]);

  await onOtherPhone(6, "000004 000005");
  await phone.store.refresh();
  expect(phone.codes()).toBe("000004 000005");
});

test("a fund that another phone has removed stays in the list if the user adds it again", async () => {
  await onOtherPhone(1, "000001 000002");
  const phone = await start({ uid: CHEN });
  await onOtherPhone(2, "000002");
  phone.store.add({ code: "000001" });
  await phone.store.refresh();
  expect([phone.codes(), (await uploads()).at(-1)]).toEqual(["000001 000002", "3: 000001 000002"]);

  await world.reply({ path: UPLOAD, held: true, body: success({ version: 4 }) });
  phone.store.add({ code: "000003" });
  await vi.waitFor(async () => expect((await uploads()).at(-1)).toBe("4: 000003 000001 000002"));
  await onOtherPhone(5, "000003 000002");
  phone.store.add({ code: "000001" });
  await world.settle();
  await phone.store.refresh();
  expect([phone.codes(), (await uploads()).at(-1)]).toEqual(["000001 000003 000002", "6: 000001 000003 000002"]);

  await world.reply({ path: UPLOAD, drop: true });
  phone.store.remove("000003");
  await vi.waitFor(async () => expect((await uploads()).at(-1)).toBe("7: 000001 000002"));
  phone.session.clear();
  phone.store.add({ code: "000002" });
  await onOtherPhone(7, "000001");
  await phone.logIn(CHEN);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000002 000001");
});

test("a removed fund doesn't come back if an earlier upload arrives late", async () => {
  const phone = await start({ uid: CHEN });
  await world.reply({ path: UPLOAD, drop: true });
  phone.store.add({ code: "000001" });
  await vi.waitFor(async () => expect(await uploads()).toEqual(["1: 000001"]));
  phone.store.remove("000001");
  await phone.store.refresh();
  const { UserCenterApi } = await import("../user/UserCenterApi");
  await UserCenterApi.updateWatchList([{ code: "000001" }], 1);
  await phone.store.refresh();
  expect(phone.codes()).toBe("");
});

test("changes that couldn't be sent or got no reply are sent with the next change or start", async () => {
  const phone = await start({ uid: CHEN });
  await world.reply({ path: UPLOAD, dropReply: true });
  phone.store.add({ code: "000001" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
  phone.store.remove("000001");
  await phone.store.refresh();
  expect(phone.codes()).toBe("");

  await world.reply({ path: UPLOAD, drop: true });
  phone.store.add({ code: "000002" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(3));
  const next = await start({ uid: CHEN });
  expect(next.codes()).toBe("000002");
  expect((await uploads()).at(-1)).toBe("3: 000002");
});

test("each user has their own list, and a guest's list is merged into it", async () => {
  await onOtherPhone(1, "000001");
  await onOtherPhone(1, "000002", "13800000003");
  const phone = await start();
  phone.store.add({ code: "000003" });
  await phone.logIn(CHEN);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000003 000001");

  phone.session.clear();
  expect(phone.codes()).toBe("");
  phone.store.add({ code: "000004" });
  await phone.logIn(ZHOU);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000004 000002");
  await phone.logIn(CHEN);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000003 000001");
});

test("funds that a user adds before the app knows who has logged in don't go to the next user", async () => {
  await onOtherPhone(1, "000009", "13800000003");
  await world.reply({ path: "/retail/member/info", times: 99, drop: true });
  const guest = await start();
  guest.store.add({ code: "000001" });
  guest.session.setToken("session-of-10002");
  guest.store.add({ code: "000002" });
  const phone = await start({ token: "session-of-10002" });
  expect(phone.codes()).toBe("000002 000001");
  phone.session.clear();
  expect(phone.codes()).toBe("000001");

  phone.session.setToken("session-of-10002");
  phone.store.add({ code: "000002" });
  await phone.logIn(ZHOU);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000001 000009");
  phone.session.clear();
  expect(phone.codes()).toBe("");
});

test("changes that a user couldn't send before the logout are kept, while others use the phone", async () => {
  await onOtherPhone(1, "000001 000002 000003");
  const first = await start({ uid: CHEN });
  await world.reply({ path: UPLOAD, drop: true });
  first.store.remove("000001");
  first.store.reorder([...first.store.list].reverse());
  first.store.add({ code: "000005" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
  first.session.clear();

  const phone = await start({ uid: ZHOU });
  phone.store.add({ code: "000006" });
  await phone.store.refresh();
  phone.session.clear();
  await onOtherPhone(2, "000001 000002 000003 000004");
  await phone.logIn(CHEN);
  await phone.store.refresh();
  expect(phone.codes()).toBe("000005 000003 000002 000004");
  expect((await uploads()).at(-1)).toBe("3: 000005 000003 000002 000004");
});

test("a list that can't be loaded doesn't count as empty, and another user's isn't shown instead", async () => {
  await onOtherPhone(1, "000002", "13800000003");
  (await start({ uid: CHEN })).store.add({ code: "000001" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
  await world.reply({ path: LIST, times: 5, drop: true });
  const { store, codes } = await start({ uid: ZHOU });
  expect([codes(), store.status]).toEqual(["", "failed"]);
  store.add({ code: "000003" });
  await vi.waitFor(async () => {
    await store.refresh();
    expect(store.status).toBe("loaded");
  });
  expect(codes()).toBe("000003 000002");
  expect(await uploads()).toEqual(["1: 000001", "2: 000003 000002"]);
});

test("a fund that the user holds can't be removed by itself, even if it was added again", async () => {
  const phone = await start({ uid: 10001 });
  const held = phone.store.list.find(({ userHolding }) => userHolding)?.code as string;
  phone.store.add({ code: held });
  expect(phone.store.remove(held)).toBe(false);
  expect(phone.store.contains(held)).toBe(true);
});

test("the list is reloaded after a trade and on a late return, with the changes that weren't sent yet", async () => {
  await onOtherPhone(1, "000001");
  const phone = await start({ uid: CHEN });
  await onOtherPhone(2, "000002 000001");
  phone.tellOfPurchase();
  await vi.waitFor(() => expect(phone.codes()).toBe("000002 000001"));

  await world.reply({ path: UPLOAD, drop: true });
  phone.store.add({ code: "000003" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
  await onOtherPhone(3, "000004 000002 000001");
  phone.comeBackLater();
  await vi.waitFor(() => expect(phone.codes()).toBe("000003 000002 000001 000004"));
  await vi.waitFor(async () => expect((await uploads()).at(-1)).toBe("4: 000003 000002 000001 000004"));
});

test("a change that needs a captcha is sent once the user has passed it, and never opens another one", async () => {
  const phone = await start({ uid: CHEN });
  const needsCaptcha = { path: UPLOAD, body: { code: "A0302" } };
  await world.reply(needsCaptcha);
  phone.store.add({ code: "000001" });
  await captchaShown();
  phone.passCaptcha("ticket|random");
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(2));

  await world.reply({ ...needsCaptcha, times: 9 });
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  phone.store.add({ code: "000002" });
  await captchaShown();
  await vi.advanceTimersByTimeAsync(120_000);
  vi.useRealTimers();
  phone.comeBackLater();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await uploads()).toHaveLength(3);
});

test("after too many conflicts with other phones, the app waits before it tries again", async () => {
  const phone = await start({ uid: CHEN });
  const conflict = { code: "A0820", data: { version: 7, userWatchList: [{ code: "000009" }] } };
  await world.reply({ path: UPLOAD, times: 9, body: conflict });
  phone.store.add({ code: "000001" });
  await vi.waitFor(async () => expect(await uploads()).toHaveLength(4));
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await uploads()).toHaveLength(4);
  expect(phone.codes()).toBe("000001 000009");
});
