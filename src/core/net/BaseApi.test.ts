import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { captchaShown, passCaptcha as passShownCaptcha, phone } from "../../../tests/phone";
import { success, worldAt } from "../../../tests/world";
import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { integer, record } from "../record";
import { transferData } from "../store/preferences";
import { sessionStore } from "../store/SessionStore";
import { BaseApi, type Endpoint, recordReply, successReply } from "./BaseApi";
import { passCaptcha, repeatAfterCaptcha } from "./captcha";
import type { ApiError } from "./envelope";

const world = worldAt(location.origin);
const api = new BaseApi(`${location.origin}/api/`);
const get: Endpoint<"success"> = { method: "GET", path: "/test", reply: successReply };
const notices: string[] = [];
eventBus.on(LoginExpiredEvent, ({ message }) => notices.push(message));

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  sessionStore.setToken("first");
});

describe("failures", () => {
  const counted: Endpoint<{ count?: number }> = {
    method: "GET",
    path: "/test",
    reply: recordReply(record({ count: integer })),
    message: "暂时查不到",
  };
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
    expect(entries.at(-1)).toContain("/test--10000-count is no ");
    expect(entries.join()).not.toContain("13800000001");
  });
});

describe("the session", () => {
  test("each request has the current token, and a reply may renew it", async () => {
    await world.reply({ path: "/test", headers: { authorization: "second" }, body: success(null) });
    await api.call(get);
    await world.reply({ path: "/test", headers: { authorization: "other", "x-authtype": "1" }, body: success(null) });
    await api.call(get);
    const sent = (await world.requests("/test")).map((request) => request.headers.authorization);
    expect(sent).toEqual(["first", "second"]);
    expect(sessionStore.token).toBe("second");
  });

  test("a late reply neither logs in again after a logout nor ends a new login", async () => {
    await world.reply({ path: "/test", delayMs: 50, headers: { authorization: "late" }, body: { code: "A0230" } });
    const late = api.call(get).catch(() => {});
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
    await Promise.race(calls);
    await world.settle();
    expect(await Promise.all(calls)).toEqual(["success", "success"]);
    const sent = (await world.requests("/test")).map((request) => request.headers.authorization);
    expect(sent).toEqual(["first", "first", "second"]);
    expect(notices).toEqual([]);
  });

  test("a token that every reply renews and refuses ends the session after the second request", async () => {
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
  beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"] }));
  afterEach(() => void vi.useRealTimers());

  const post: Endpoint<"success"> = { method: "POST", path: "/test", reply: successReply };
  const wanted = { path: "/test", body: { code: "A0302", msg: "请完成人机验证" } };
  const tickets = async () => (await world.requests("/test")).map(({ headers }) => headers["x-captcha"]);

  /**
   * Completes with the promise `isPassed` of a refused request's captcha. It is wrapped in an object, because `await`
   * would otherwise wait until the captcha is passed.
   */
  const captchaOf = async (request: Promise<unknown>): Promise<{ isPassed?: Promise<boolean> }> =>
    request.then(
      () => ({}),
      (error: ApiError) => ({ isPassed: error.captcha?.isPassed }),
    );

  test("sends its ticket with the request that needed it, and with no other", async () => {
    await world.reply({ path: "/test", body: success(null) });
    await world.reply(wanted);
    await api.call(post, { authCode: "" });
    const { isPassed } = await captchaOf(api.call(post, { authCode: "1" }));
    passCaptcha("t|r");
    expect(await isPassed).toBe(true);
    await world.reply({ path: "/test", times: 3, body: success(null) });
    for (const authCode of ["", "2", "3"]) await api.call(post, { authCode });
    expect(await tickets()).toEqual([undefined, undefined, undefined, "t|r", undefined]);
  });

  test("is shared by requests that are sent together, and given up if a later request needs one or somebody logs in", async () => {
    await world.reply({ ...wanted, times: 4 });
    const [first, second] = await Promise.all([captchaOf(api.call(post)), captchaOf(api.call(get))]);
    expect(first.isPassed).toBe(second.isPassed);
    vi.setSystemTime(Date.now() + 2_000);
    const third = await captchaOf(api.call(get));
    passCaptcha("t|r");
    expect([await first.isPassed, await third.isPassed]).toEqual([false, true]);
    vi.setSystemTime(Date.now() + 2_000);
    const last = await captchaOf(api.call(post));
    sessionStore.setToken("somebody else's");
    passCaptcha("u|r");
    expect(await last.isPassed).toBe(false);
    await world.reply({ path: "/test", body: success(null) });
    await api.call(post);
    expect((await tickets()).at(-1)).toBeUndefined();
  });

  test("is passed only once for each request of an action, even if all of them need one", async () => {
    const paths = ["/test", "/second", "/test"];
    const done = vi.fn();
    const press = async (): Promise<void> => {
      try {
        for (const [page, path] of paths.entries()) await api.call({ ...post, path }, { page: page + 1 });
        done();
      } catch (error) {
        repeatAfterCaptcha(error, () => true, press);
      }
    };
    for (const path of paths) {
      await world.reply({ ...wanted, path });
      await world.reply({ path, body: success(null) });
    }
    press();
    for (const _ of paths) await passShownCaptcha();
    await vi.waitFor(() => expect(done).toHaveBeenCalledOnce());
    const sent = [...(await world.requests("/test")), ...(await world.requests("/second"))];
    expect(sent.map(({ body }) => body)).toEqual([1, 1, 3, 3, 2, 2].map((page) => ({ page })));
  });

  test("isn't needed again for a slow request if another request of the same action is refused first", async () => {
    const done = vi.fn();
    const press = (): Promise<unknown> =>
      Promise.all([api.call({ ...post, path: "/slow" }), api.call({ ...post, path: "/second" })]).then(
        done,
        (error) => void repeatAfterCaptcha(error, () => true, press),
      );
    await world.reply({ ...wanted, path: "/slow" });
    await world.reply({ path: "/slow", body: success(null), held: true });
    await world.reply({ path: "/second", body: success(null) });
    await world.reply({ ...wanted, path: "/second" });
    await world.reply({ path: "/second", body: success(null) });
    press();
    await passShownCaptcha();
    await captchaShown();
    await world.settle();
    passCaptcha("u|r");
    await vi.waitFor(() => expect(done).toHaveBeenCalledOnce());
    expect(await world.requests("/slow")).toHaveLength(2);
  });

  test("a reply that is kept for a repeated action isn't used for other requests", async () => {
    const load = async (path: string): Promise<void> => {
      await api.call({ ...get, path }).catch(
        (error) =>
          void repeatAfterCaptcha(
            error,
            () => true,
            () => load(path),
          ),
      );
    };
    await world.reply({ ...wanted, path: "/first" });
    await world.reply({ ...wanted, path: "/second", times: 2 });
    await world.reply({ path: "/first", times: 2, body: success(null) });
    await world.reply({ path: "/second", held: true, body: success(null) });
    await Promise.all([load("/first"), load("/second")]);
    for (const _ of ["both", "the second"]) await passShownCaptcha();
    await vi.waitFor(async () => expect(await world.requests("/second")).toHaveLength(3));
    await api.call({ ...get, path: "/first" });
    expect(await world.requests("/first")).toHaveLength(3);
  });
});
