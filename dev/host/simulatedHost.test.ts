/*
 * Tests the simulated phone mostly through the app's own bridge. Requests go out by
 * `NativeBridgeApi`, and the phone's events come back later to a receiver that collects them in
 * `events`, so the tests wait for them. Between tests only `events` is emptied here. Set answers,
 * recorded plugin calls and stored passwords are left as they are.
 */
import { afterEach, expect, test, vi } from "vitest";
import { NativeLogChannel } from "../../src/core/appLog";
import { NativeBridgeApi } from "../../src/core/host/NativeBridgeApi";
import { addNativeEventReceiver } from "../../src/core/host/nativeEvents";
import { success, worldAt } from "../../tests/world";
import { simulatedHost } from "./simulatedHost";

const world = worldAt(location.origin);
const events: Record<string, unknown>[] = [];
// `push` returns the new length, which is at least 1, so the receiver returns true for each event.
addNativeEventReceiver({ height: () => 1, onNativeMessage: ({ replyMap }) => !!events.push(replyMap ?? {}) });

afterEach(() => {
  // Emptied in place, because the receiver keeps adding to this same array.
  events.length = 0;
});

// A row has the method, its list, the outcome to choose and a part of the expected event.
// `undefined` removes a set answer, for a method that sends its event without asking.
test.each([
  ["goUMDeviceToken", [], undefined, { methodname: "deviceTokenStr", value: "simulated-android-device" }],
  ["openWebView", ["file:///a.html", "tencentAuthCode", "智能认证"], "passed", { methodname: "getWebTicket" }],
  ["goThirdPartyLoginWeChat", [], "passed", { methodname: "weChatLogin", openid: "wechat-qingshan" }],
  ["hwAccountLogin", [], "cancelled", { methodname: "hwAccountLogin", errorCode: "2012" }],
  ["authIdCard", [], "new-front", { isFront: "1", IdCard: "900101199908240449", Birthday: "1999年8月24日", Sex: "女" }],
  ["authCCCard", [], "cmb", { methodname: "goBackBankCarBean", bandNumber: "6214 8310 0112 2339" }],
  ["goInstallPlugin", ["/a.apk", "231"], "untrusted", { methodname: "systemRequestPermission", apkNumber: "231" }],
])("%s %j sends its event when the outcome is set to %s", async (methodName, list, outcome, event) => {
  simulatedHost.answer(methodName, outcome);
  await NativeBridgeApi.getMessage(methodName, list);
  // The host replies first and runs the method in a timeout, so the event may come after
  // `getMessage` has resolved. The array with one element also demands that there is no second
  // event.
  await vi.waitFor(() => expect(events).toEqual([expect.objectContaining(event)]));
});

test("a password that needs a fingerprint is only returned to its own user", async () => {
  simulatedHost.answer("goBiometricsSavePwd", "passed");
  simulatedHost.answer("goBiometricsReturnTradePwd", "passed");
  await NativeBridgeApi.getMessage("goBiometricsSavePwd", ["secret", "7"]);
  // The password is stored just before this event is sent, so it is there for the next request.
  await vi.waitFor(() => expect(events).toHaveLength(1));
  await NativeBridgeApi.getMessage("goBiometricsReturnTradePwd", null, "7");
  // Nothing is stored for user 8, so the phone refuses without asking, although the outcome is set
  // to `passed`.
  await NativeBridgeApi.getMessage("goBiometricsReturnTradePwd", null, "8");
  await vi.waitFor(() => expect(events).toHaveLength(3));
  // Skips the event of the saving. The other two come in the order of their requests.
  expect(events.slice(1)).toMatchObject([
    { tradePwd: "secret" },
    { methodname: "biometricsOthers", type: "clearCache" },
  ]);
});

test("an answer that a test has set replaces the phone's own until it is removed", async () => {
  const ask = () => NativeBridgeApi.getMessage("goDownloadChannel");
  // With `null` the host returns no reply at all, which the bridge reports as `channel-error`.
  simulatedHost.answer("goDownloadChannel", null);
  await expect(ask()).rejects.toMatchObject({ code: "channel-error" });
  simulatedHost.answer("goDownloadChannel", { error: { code: "E1", message: "no" } });
  await expect(ask()).rejects.toMatchObject({ code: "E1" });
  simulatedHost.answer("goDownloadChannel", { replyMap: { channel: "x" } });
  await expect(ask()).resolves.toMatchObject({ replyMap: { channel: "x" } });
  // An answer set as `null`, an error or a reply takes the method's place, so the method hasn't
  // run and has sent nothing.
  expect(events).toEqual([]);
  simulatedHost.answer("goDownloadChannel");
  await ask();
  await vi.waitFor(() => expect(events).toHaveLength(1));
});

test("the phone's HTTP stack really sends a request, and returns the back-end's reply", async () => {
  await world.reply({ path: "/holding", body: success({ total: "1.00" }) });
  // Calls the host directly. In the result, the outer `result` is the host's envelope and the
  // inner one is the HTTP stack's code.
  const reply = await simulatedHost.getMessageAsync({
    methodName: "IMMHttpRequest",
    contentStr: `${location.origin}/api/holding`,
    requestMap: { code: "000001" },
    headerMap: { Authorization: "token" },
    requestList: ["get", ""],
  });
  expect(reply).toEqual({ result: { result: "00000", replyMap: success({ total: "1.00" }) } });
  const [request] = await world.requests("/holding");
  // The first entry of `requestList` is `get`, so `requestMap` arrives as the query. Header names
  // arrive in lower case.
  expect(request).toMatchObject({ query: { code: "000001" }, headers: { authorization: "token" } });
});

test("an uploaded log reaches its server", async () => {
  // Has to come before the upload, which gathers its entries from the plugin calls recorded so
  // far.
  await NativeLogChannel.log(13, "entry");
  await expect(NativeLogChannel.upload("2026-01-05")).resolves.toBe(true);
  const [request] = await world.requests("/upload.json");
  // `toMatchObject` compares the length of arrays, so another entry logged earlier in this file
  // would make this fail.
  expect(request?.body).toMatchObject({ date: "2026-01-05", entries: [{ type: 13, log: "entry" }] });
});
