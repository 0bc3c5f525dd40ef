/*
 * Checks how a WeChat account is bound through callbacks, and what a reply does to the session: it
 * can bring a newer token or end the session with a notice. `bind` turns one call into a list of
 * texts that the tests compare.
 */
import { beforeEach, expect, test } from "vitest";
import { eventBus } from "@/core/EventBus";
import { LoginExpiredEvent } from "@/core/events";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { success, worldAt } from "../../../tests/world";
import { WeChatBindApi } from "./WeChatBindApi";

const world = worldAt(location.origin);
const account = { accessToken: "a", gender: "1", openId: "o", outUserName: "n", outHeadImg: "h", unionId: "u" };
const notices: string[] = [];
// Registered once and not emptied between tests, so `notices` also shows an expiry that another
// test has caused.
eventBus.on(LoginExpiredEvent, ({ message }) => notices.push(message));

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  sessionStore.setToken("first");
});

/** Binds a WeChat account. Completes with a text for each callback that was called, such as "success 00000". */
async function bind(reply: object): Promise<string[]> {
  await world.reply({ path: "/user/wechat/bind", ...reply });
  const calls: string[] = [];
  await new Promise<void>((done) => {
    const note = (call: string) => {
      calls.push(call);
      // Ends the wait at the first callback. A second one that follows in the same run still lands
      // in `calls`, and the comparison with a single text then fails.
      done();
    };
    WeChatBindApi.bindWeChat(account, {
      onSuccess: ({ code }) => note(`success ${code}`),
      onError: ({ code }) => note(`error ${code}`),
    });
  });
  return calls;
}

test.each([
  ["success", { body: success(null) }, "success 00000"],
  ["a refusal", { body: { code: "A1", msg: "不行" } }, "error A1"],
  ["no JSON", { body: "abc" }, "error -10000"],
  ["a cut connection", { drop: true }, "error N0000"],
])("%s calls one callback", async (_, reply, call) => {
  expect(await bind(reply)).toEqual([call]);
});

test("the body has the keys that the back-end knows", async () => {
  await bind({ body: success(null) });
  const [request] = await world.requests("/user/wechat/bind");
  expect(request?.body).toEqual({
    accessToken: "a",
    gender: "1",
    openId: "o",
    outUserName: "n",
    out_head_img: "h",
    unionId: "u",
  });
});

// The stored token is "first". A missing type and an empty one differ: only the empty one lets
// "second" replace it, as type "1" does.
test.each([
  ["without a type is ignored", {}, "first"],
  ["of type 1 is stored", { "x-authtype": "1" }, "second"],
  ["of an empty type is stored", { "x-authtype": "" }, "second"],
  ["of type 2 is ignored", { "x-authtype": "2" }, "first"],
])("a newer token %s", async (_, type, token) => {
  await bind({ headers: { authentication: "second", ...type }, body: success(null) });
  expect(sessionStore.token).toBe(token);
});

test("the user is told once of each expired session, even if one follows soon after another", async () => {
  for (const token of ["first", "next"]) {
    sessionStore.setToken(token);
    // The first refusal clears the token, so the second meets a guest and must not give another
    // notice. Four refusals thus lead to two notices, one per token.
    for (const _ of ["the user's", "a guest's"]) {
      expect(await bind({ body: { code: "A0231", msg: `${token}已过期` } })).toEqual(["error A0231"]);
      expect(sessionStore.token).toBeUndefined();
    }
  }
  expect(notices).toEqual(["first已过期", "next已过期"]);
});
