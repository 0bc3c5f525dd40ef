/*
 * Calls `BaseApi` against a simulated back-end and checks what the caller, the session and the
 * captcha end up with. A test queues replies for a path, makes calls, and then looks at their
 * results, at the token or at the headers that were sent. Replies for one path are used up in the
 * order in which they were queued. A held reply comes late, which lets a test decide which of two
 * requests finishes first.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { captchaShown, passCaptcha as passShownCaptcha, phone } from "../../../tests/phone";
import { success, worldAt } from "../../../tests/world";
import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { integer, record } from "../record";
import { transferData } from "../store/preferences";
import { sessionStore } from "../store/SessionStore";
import { pause } from "../time";
import { BaseApi, type Endpoint, recordReply, successReply } from "./BaseApi";
import { isCaptchaOpen, passCaptcha, userActed } from "./captcha";
import type { ApiError } from "./envelope";

const world = worldAt(location.origin);
const api = new BaseApi(`${location.origin}/api/`);
const get: Endpoint<"success"> = { method: "GET", path: "/test", reply: successReply };
/**
 * Not emptied between tests. A test that causes a notice must take it out with `splice(0)` if a
 * later one checks the list.
 */
const notices: string[] = [];
eventBus.on(LoginExpiredEvent, ({ message }) => notices.push(message));

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  // The tests of the session count on this value: a request that is sent before any renewal
  // carries "first".
  sessionStore.setToken("first");
});

describe("failures", () => {
  const counted: Endpoint<{ count?: number }> = {
    method: "GET",
    path: "/test",
    reply: recordReply(record({ count: integer })),
    message: "暂时查不到",
  };
  // `toMatchObject` compares only the listed fields. Status 204 and status 500 differ because
  // axios rejects a status outside 200 to 299: the 500 ends as a missing reply (N0000), while the
  // 204 gets through and is refused afterwards as unreadable (-10000).
  test.each([
    ["a code of its own", { body: { code: "A1", msg: "不行", level: -1 } }, { code: "A1", message: "不行", level: -1 }],
    ["no message", { body: { code: "A1" } }, { code: "A1", message: "暂时查不到", level: 0 }],
    ["success without data", { body: { code: "00000" } }, { code: "00000", message: "暂时查不到" }],
    ["a code that is no text", { body: { code: 0, msg: "好" } }, { code: "-10000", message: "好" }],
    ["a list for a body", { body: [] }, { code: "-10000", message: "数据解析异常" }],
    ["no JSON", { body: "abc" }, { code: "-10000", message: "数据解析异常" }],
    ["data of another kind", { body: success({ count: "1" }) }, { code: "-10000", message: "数据解析异常" }],
    ["status 204", { status: 204 }, { code: "-10000", message: "请求状态异常" }],
    ["status 500", { status: 500 }, { code: "N0000", message: "网络异常，请检查网络或请稍后重试" }],
    ["a cut connection", { drop: true }, { code: "N0000", message: "网络异常，请检查网络或请稍后重试" }],
  ])("%s", async (_, reply, failure) => {
    await world.reply({ path: "/test", ...reply });
    await expect(api.call(counted)).rejects.toMatchObject(failure);
  });

  test("are logged on the phone with the endpoint and the field, but without the received value", async () => {
    await world.reply({ path: "/test", body: success({ count: "13800000001" }) });
    await expect(api.call(counted)).rejects.toThrow();
    const entries = phone().pluginCalls.flatMap(({ plugin, argument }) =>
      plugin === "log" ? JSON.stringify(argument) : [],
    );
    // The entry joins path, code and reason with hyphens, and the code brings its own minus sign:
    // "/test", "-10000" and "count is no …" give "/test--10000-count is no ".
    expect(entries.at(-1)).toContain("/test--10000-count is no ");
    expect(entries.join()).not.toContain("13800000001");
  });
});

describe("the session", () => {
  test("each request has the current token, and a reply may renew it", async () => {
    await world.reply({ path: "/test", headers: { authorization: "second" }, body: success(null) });
    await api.call(get);
    // This reply has a token too, but with `x-authtype` "1" it isn't taken over, so "second"
    // stays.
    await world.reply({ path: "/test", headers: { authorization: "other", "x-authtype": "1" }, body: success(null) });
    await api.call(get);
    const sent = (await world.requests("/test")).map((request) => request.headers.authorization);
    expect(sent).toEqual(["first", "second"]);
    expect(sessionStore.token).toBe("second");
  });

  test("a late reply neither logs in again after a logout nor ends a new login", async () => {
    await world.reply({ path: "/test", delayMs: 50, headers: { authorization: "late" }, body: { code: "A0230" } });
    const late = api.call(get).catch(() => {});
    // The logout and the new login both happen within the 50 ms delay. The reply then belongs to a
    // session that is over, so neither its token nor its code A0230 may have an effect.
    sessionStore.clear();
    sessionStore.setToken("new");
    await late;
    expect(sessionStore.token).toBe("new");
    expect(notices).toEqual([]);
  });

  test("a request that was refused for an old token is sent again with the new one", async () => {
    await world.reply({ path: "/test", held: true, body: { code: "A0230" } });
    await world.reply({ path: "/test", headers: { authorization: "second" }, body: success(null) });
    await world.reply({ path: "/test", body: success(null) });
    const calls = [api.call(get), api.call(get)];
    // The race ends with the call whose reply isn't held, and that reply has stored "second". Only
    // then does the held refusal arrive, so its request finds a newer token than the "first" it
    // was sent with and is repeated.
    await Promise.race(calls);
    await world.settle();
    expect(await Promise.all(calls)).toEqual(["success", "success"]);
    const sent = (await world.requests("/test")).map((request) => request.headers.authorization);
    expect(sent).toEqual(["first", "first", "second"]);
    expect(notices).toEqual([]);
  });

  test("a token that every reply renews and refuses ends the session after the second request", async () => {
    // The request goes out with "first", is repeated with "second", and then gives up. The third
    // reply stays unused: it is there so that a third request would be counted rather than left
    // without an answer.
    for (const authorization of ["second", "third", "fourth"])
      await world.reply({ path: "/test", headers: { authorization }, body: { code: "A0230" } });
    await expect(new BaseApi(`${location.origin}/api/`).call(get)).rejects.toMatchObject({ code: "A0230" });
    expect(await world.requests("/test")).toHaveLength(2);
    expect(sessionStore.isLoggedIn).toBe(false);
    expect(notices.splice(0)).toHaveLength(1);
  });

  test("an expired login clears the session, and the user is told once", async () => {
    await world.reply({ path: "/test", times: 2, body: { code: "A0230" } });
    await Promise.allSettled([api.call(get), api.call(get)]);
    expect(sessionStore.token).toBeUndefined();
    expect(notices).toEqual(["你的登录状态已过期，请您重新登录"]);
  });
});

describe("a captcha", () => {
  // Only the clock is faked. It stands still until a test moves it, while real timers go on, so
  // delays and replies work as usual.
  beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"] }));
  afterEach(() => void vi.useRealTimers());

  // With `leavesCaptcha`, a call that needs a captcha fails with A0302 without waiting for the
  // user. The ticket is kept for the next call of this kind.
  const order: Endpoint<"success"> = { method: "POST", path: "/order", reply: successReply, leavesCaptcha: true };
  const needed = { code: "A0302", msg: "请完成人机验证" };
  // Lists the ticket of each request to `path` in the order of sending, with "" for a request
  // without one.
  const tickets = async (path = "/test") =>
    (await world.requests(path)).map(({ headers }) => headers["x-captcha"] ?? "");
  // Turns a rejection into its code. The handler is attached at once, so a call that fails before
  // the test awaits it doesn't count as an unhandled rejection.
  const codeOf = (request: Promise<unknown>) => request.catch((error: ApiError) => error.code);
  const waitASecond = () => void vi.setSystemTime(Date.now() + 1_000);

  test("is shared by all requests that were sent before the user has passed it", async () => {
    await world.reply({ path: "/test", body: needed });
    await world.reply({ path: "/slow", body: needed, held: true });
    const requests = [api.call(get), api.call({ ...get, path: "/slow" })];
    await captchaShown();
    for (const path of ["/test", "/slow"]) await world.reply({ path, body: success(null) });
    passCaptcha("t|r");
    // The refusal of /slow comes only now, when the captcha has already been passed. Its request
    // was sent before that, so it is repeated with the same ticket and no second captcha is
    // needed.
    await world.settle();
    expect(await Promise.all(requests)).toEqual(["success", "success"]);
    expect([await tickets(), await tickets("/slow")]).toEqual([
      ["", "t|r"],
      ["", "t|r"],
    ]);
  });

  test("is shown again if the back-end rejects its ticket, or a later request", async () => {
    await world.reply({ path: "/test", body: needed, times: 2 });
    await world.reply({ path: "/test", body: success(null) });
    const request = api.call(get);
    await passShownCaptcha();
    await captchaShown();
    passCaptcha("u|r");
    await request;
    await world.reply({ path: "/test", body: needed });
    await world.reply({ path: "/test", body: success(null) });
    const later = api.call(get);
    await passShownCaptcha();
    expect(await later).toBe("success");
    // The first call sends three requests: without a ticket, with the rejected "t|r" and with
    // "u|r". The later call starts without a ticket again, because one that has been used isn't
    // kept.
    expect(await tickets()).toEqual(["", "t|r", "u|r", "", "t|r"]);
  });

  test("that the user closes lets all requests fail, and isn't shown again by itself", async () => {
    await world.reply({ path: "/test", body: needed });
    await world.reply({ path: "/slow", body: needed, held: true });
    const requests = [api.call(get), api.call({ ...get, path: "/slow" })].map(codeOf);
    await captchaShown();
    // The captcha may still be appearing, so this touch doesn't tell that it is closed.
    userActed();
    await pause(10);
    expect(isCaptchaOpen()).toBe(true);
    waitASecond();
    userActed();
    // Now the refusal of /slow arrives, after the captcha was closed. It must fail like the other
    // request and not open a new captcha.
    await world.settle();
    expect(await Promise.all(requests)).toEqual(["A0302", "A0302"]);
    expect([phone().requests, isCaptchaOpen()]).toEqual([[], false]);
    // No request waits for this ticket any more, and it must not be kept for the next one either.
    passCaptcha("too late");
    await world.reply({ path: "/test", body: success(null) });
    await api.call(get);
    expect(await tickets()).toEqual(["", ""]);
  });

  test("that the user closes doesn't keep the first press from opening another one", async () => {
    for (const path of ["/test", "/order"]) await world.reply({ path, body: needed });
    const request = codeOf(api.call(get));
    await captchaShown();
    waitASecond();
    // One press does two things here: it shows that the first captcha is closed, and it sends an
    // order that needs another. The waiting request has to fail without taking the new captcha
    // with it.
    userActed(() => codeOf(api.call(order)));
    await captchaShown();
    expect(await request).toBe("A0302");
  });

  test("isn't used for the requests and orders of whoever logs in next", async () => {
    for (const path of ["/test", "/order"]) await world.reply({ path, body: needed });
    expect(await codeOf(api.call(order))).toBe("A0302");
    await passShownCaptcha();
    const request = codeOf(api.call(get));
    await captchaShown();
    // At this point "t|r" is kept for the next order and `request` waits for a captcha. The new
    // token must end both: the request fails although the captcha is passed, and the order below
    // goes out without a ticket.
    sessionStore.setToken("somebody else's");
    passCaptcha("u|r");
    expect(await request).toBe("A0302");
    await world.reply({ path: "/order", body: success(null) });
    await api.call(order);
    expect([await tickets(), await tickets("/order")]).toEqual([[""], ["", ""]]);
  });

  test("lets an order fail, and gives its ticket only to the next one", async () => {
    await world.reply({ path: "/order", body: needed });
    for (const path of ["/order", "/test"]) await world.reply({ path, times: 2, body: success(null) });
    expect(await codeOf(api.call(order))).toBe("A0302");
    await passShownCaptcha();
    // The GET request comes first to show that it doesn't use up the kept ticket. The next order
    // gets "t|r", and the one after it gets none.
    for (const endpoint of [get, order, order]) await api.call(endpoint);
    expect([await tickets(), await tickets("/order")]).toEqual([[""], ["", "t|r", ""]]);
  });
});
