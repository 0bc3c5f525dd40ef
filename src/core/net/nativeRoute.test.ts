/*
 * Checks which road a routable request takes, the native HTTP stack or the app's own client, and
 * what happens when the stack declines, fails or stays silent. The two roads reply with different
 * numbers in `by`, so the result of `send` shows the road taken. The configuration and the phone's
 * answers must be set before `send`, because the route is decided anew for each request.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { phone } from "../../../tests/phone";
import { success, worldAt } from "../../../tests/world";

const world = worldAt(location.origin);
const PATH = "/trade/redeem";

/** Loads the modules again, as on a phone of this system. */
async function startOn(system: "android" | "ios") {
  // The address must be set before the imports: `resetModules` drops the loaded modules, and those
  // imported below start under the new address.
  location.search = `?host=${system}`;
  vi.resetModules();
  const { transferData } = await import("../store/preferences");
  const { BaseApi, recordReply } = await import("./BaseApi");
  const { integer, record } = await import("../record");
  await transferData.init();
  const api = new BaseApi(`${location.origin}/api/`);
  return {
    answer: phone().answer,
    configure: (infosec: object) => transferData.write("qlo_baseConfig_infosec", JSON.stringify(infosec)),
    /** Completes with `APP` or `NATIVE`, depending on which of them has sent the request. */
    async send() {
      const reply = recordReply(record({ by: integer }));
      const endpoint = { method: "POST", path: PATH, reply, routable: true, failsWithData: true } as const;
      return (await api.call(endpoint, { shares: "1.00" })).by;
    },
  };
}

const APP = 1;
const NATIVE = 2;
const native = { result: "00000", replyMap: { code: "00000", data: { by: NATIVE } } };
const ready = { android: true, ios: "0" };

beforeEach(async () => {
  await world.reset();
  await world.reply({ path: PATH, body: success({ by: APP }) });
});

describe.each(["android", "ios"] as const)("on %s", (system) => {
  // Listed paths are split at commas, trimmed and compared whole, so "/trade/redeemAll" doesn't
  // match although it begins with the path. In the last row the missing `useAppClient` is read as
  // true, which keeps a listed path with the app.
  test.each([
    ["a listed path", { useAppClient: false, urlsString: "/trade/purchase,/trade/redeem" }, NATIVE],
    ["a path listed with blanks", { useAppClient: false, urlsString: "/trade/purchase, /trade/redeem " }, NATIVE],
    ["a part of a listed path", { useAppClient: false, urlsString: "/trade/redeemAll" }, APP],
    ["a configuration without `useAppClient`", { urlsString: PATH }, APP],
  ])("%s", async (_, infosec, road) => {
    const app = await startOn(system);
    app.configure(infosec);
    app.answer("IMHttpInitResult", { replyMap: { result: ready[system] } });
    app.answer("IMMHttpRequest", native);
    expect(await app.send()).toBe(road);
  });

  // Readiness is compared strictly, with `true` on Android and the text "0" on iOS, so none of
  // these values passes on either system.
  test.each([false, "1", undefined])(
    "the native HTTP stack isn't used if it says %s instead of being ready",
    async (result) => {
      const app = await startOn(system);
      app.configure({ useAppClient: false, urlsString: PATH });
      app.answer("IMHttpInitResult", { replyMap: { result } });
      expect(await app.send()).toBe(APP);
    },
  );
});

describe("the native HTTP stack", () => {
  const failure = { code: "-10000", message: "系统异常,请稍后重试", level: 0 };

  async function answering(reply: object | null) {
    const app = await startOn("android");
    app.configure({ useAppClient: false, urlsString: PATH });
    app.answer("IMHttpInitResult", { replyMap: { result: true } });
    app.answer("IMMHttpRequest", reply);
    return app.send();
  }

  test("doesn't reply: the request times out, and isn't sent again", async () => {
    const app = await startOn("android");
    app.configure({ useAppClient: false, urlsString: PATH });
    app.answer("IMHttpInitResult", { replyMap: { result: true } });
    // Kept so that the readiness question is still answered; only the request itself gets a
    // promise that never settles.
    const { getMessageAsync } = phone();
    phone().getMessageAsync = (request) =>
      request.methodName === "IMMHttpRequest" ? new Promise(() => {}) : getMessageAsync(request);
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    // The expectation is attached before the clock moves, so that the rejection finds a handler.
    // Awaiting it here would hang, because the faked timeout can't run out by itself.
    const failed = expect(app.send()).rejects.toMatchObject({ code: "N0000", message: "响应超时，请稍后重试" });
    await vi.advanceTimersByTimeAsync(15_000);
    await failed;
    vi.useRealTimers();
    expect(await world.requests(PATH)).toEqual([]);
  });

  test("declines a request: the app sends it itself", async () => {
    expect(await answering({ result: "999999" })).toBe(APP);
  });

  // A missing `replyMap` becomes status 400 with a null body, and an unknown result becomes
  // `undefined`. Neither case calls `sendByApp`.
  test.each([
    ["no answer", null],
    ["no body", { result: "00000" }],
    ["an unknown result", { result: "1" }],
  ])("%s is a failure, and nothing is sent twice", async (_, reply) => {
    await expect(answering(reply)).rejects.toMatchObject(failure);
    expect(await world.requests(PATH)).toEqual([]);
  });
});
