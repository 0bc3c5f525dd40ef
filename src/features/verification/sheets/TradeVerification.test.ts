import { beforeEach, expect, test, vi } from "vitest";
import { UserPaymentVO } from "@/api/trade/purchase";
import { newSerialNumber } from "@/api/trade/serialNumber";
import { TradeApi } from "@/api/trade/TradeApi";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import * as captcha from "@/core/net/captcha";
import type { ApiError } from "@/core/net/envelope";
import { saveTouchIdState, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { captchaShown, passCaptcha, phone } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText, typeCode } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { recoverAndReturn } from "../trade_password/recoverTradePassword";
import { BiometricStore, BiometricsState } from "./biometrics/BiometricStore";
import { showTradeVerification } from "./showTradeVerification";
import "./TradeVerification";
import type { TradeVerificationOptions } from "./verificationOptions";

vi.mock("./successShown", () => ({ successShown: async () => {} }));

const world = worldAt(location.origin);
const PASSWORD = "246810";
const PURCHASE = "/trade/purchase";

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  const user = await UserCenterApi.login("13800000001", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
  BiometricStore.clearBiometricsState();
  BiometricStore.setPromoted(true);
  saveTouchIdState("1");
  pageStack.reset("HomePage", undefined);
  pageStack.push("PurchasePage", undefined);
});

/** Buys a fund. `outcome` completes with the order's number, the code of a refusal, or `undefined`. */
async function buy(amount = 100, options: Partial<TradeVerificationOptions<{ orderNo?: string }>> = {}) {
  const { name = "", userPayments } = await TradeApi.applyPurchase("000003");
  const payment = userPayments.find(({ buyChannel }) => buyChannel === 0) ?? UserPaymentVO.read({});
  const order = { code: "000003", name, amount, payment, oneClickBuy: false, useWuzoDiscount: false };
  const submit = (tradePasswd: string, authCode?: string) =>
    TradeApi.purchase({ ...order, tradePasswd, authCode, serialNumber: newSerialNumber() });
  const verification = showTradeVerification({
    actionCode: "_tradeFund",
    title: "买入",
    validate: (password) => submit(password),
    onSubmit2fa: (code, password) => submit(password, code),
    ...options,
  });
  return {
    outcome: verification.then((outcome) =>
      outcome?.kind === "done" ? outcome.result.orderNo : (outcome?.error as ApiError | undefined)?.code,
    ),
  };
}

const ORDER = expect.stringMatching(/^\d+$/);

async function sent(path: string) {
  return (await world.requests(path)).map(({ body }) => body as Record<string, unknown>);
}

function isSheetOpen(): boolean {
  return dialogLayer.dialogs.some(({ isClosing }) => !isClosing);
}

function closeSheet(): void {
  dialogLayer.takesBack();
}

test("six digits submit the action once", async () => {
  const { outcome } = await buy();
  await typeCode("2468109");
  expect(await outcome).toEqual(ORDER);
  expect(await sent(PURCHASE)).toMatchObject([{ tradePasswd: PASSWORD }]);
  expect(isSheetOpen()).toBe(false);
});

test("after a wrong password the user can try again, until it is locked", async () => {
  const { outcome } = await buy();
  for (const left of [4, 3, 2, 1]) {
    await typeCode("111111");
    await vi.waitFor(() => expect(toastText()).toContain(`${left}次`));
  }
  await typeCode("111111");
  expect(await outcome).toBe("A1104");
  expect(dialogText()).toContain("交易密码已锁定");
  pressInDialog("找回密码");
  expect(openPages().at(-1)).toBe("IdentityVerificationPage");
  expect(isSheetOpen()).toBe(false);
});

test("a large amount needs an SMS code too", async () => {
  const { outcome } = await buy(50_000);
  await typeCode(PASSWORD);
  await vi.waitFor(async () => expect(await sent(PURCHASE)).toHaveLength(1));
  await typeCode("111111");
  await vi.waitFor(async () => expect(await sent(PURCHASE)).toHaveLength(2));
  await typeCode("123456");
  expect(await outcome).toEqual(ORDER);
  expect((await sent(PURCHASE)).map(({ authCode }) => authCode)).toEqual(["", "111111", "123456"]);
});

test("after a captcha only the refused step is confirmed again", async () => {
  const captchaNeeded = { path: PURCHASE, body: { code: "A0302", msg: "请完成人机验证" } };
  await world.reply(captchaNeeded);
  const { outcome } = await buy(50_000);
  await typeCode(PASSWORD);
  await passCaptcha();
  await typeCode(PASSWORD);
  await vi.waitFor(async () => expect(await sent(PURCHASE)).toHaveLength(2));
  await world.reply(captchaNeeded);
  await typeCode("123456");
  await passCaptcha();
  await typeCode("123456");
  expect(await outcome).toEqual(ORDER);
  expect((await sent(PURCHASE)).map(({ authCode }) => authCode)).toEqual(["", "", "123456", "123456"]);
});

test("a new order replaces an earlier one that still waits for its captcha", async () => {
  await world.reply({ path: PURCHASE, body: { code: "A0302", msg: "请完成人机验证" } });
  const first = await buy();
  await typeCode(PASSWORD);
  await captchaShown();
  await new Promise((resolve) => setTimeout(resolve, 510));
  const second = await buy(200);
  await vi.waitFor(() => expect(isSheetOpen()).toBe(true));
  captcha.passCaptcha("t|r");
  await typeCode(PASSWORD);
  expect([await first.outcome, await second.outcome]).toEqual([undefined, ORDER]);
  expect(isSheetOpen()).toBe(false);
  expect((await sent(PURCHASE)).map(({ amount }) => Number(amount))).toEqual([100, 200]);
});

test("an action that can't take an SMS code fails if the back-end wants one", async () => {
  const { outcome } = await buy(50_000, { onSubmit2fa: undefined });
  await typeCode(PASSWORD);
  expect(await outcome).toBe("A1357");
  expect(dialogText()).toContain("请输入短信验证码");
});

test("closing the sheet gives up the action", async () => {
  const first = await buy();
  await typeCode("12345");
  closeSheet();
  expect(await first.outcome).toBeUndefined();
  expect(await sent(PURCHASE)).toEqual([]);
  const second = await buy(50_000);
  await typeCode(PASSWORD);
  await vi.waitFor(async () => expect(await sent(PURCHASE)).toHaveLength(1));
  await typeCode("1");
  closeSheet();
  expect(await second.outcome).toBeUndefined();
});

test("a submitted action completes although its sheet was closed, and no other can begin before", async () => {
  await world.reply({ path: PURCHASE, held: true, body: success({ orderNo: "7" }) });
  const { outcome } = await buy();
  await typeCode(PASSWORD);
  closeSheet();
  await new Promise((resolve) => setTimeout(resolve, 510));
  const impatient = await buy();
  expect(await impatient.outcome).toBeUndefined();
  expect(toastText()).toBe("正在处理，请稍候");
  await world.settle();
  expect(await outcome).toBe("7");
});

test("an investor who may not trade at all doesn't learn the reason", async () => {
  await world.reply({ path: PURCHASE, body: { code: "A1311", msg: "反洗钱名单" } });
  const { outcome } = await buy();
  await typeCode(PASSWORD);
  expect(await outcome).toBe("A1311");
  expect(toastText()).toContain("本业务终止办理");
});

test("a double tap submits once", async () => {
  const validate = vi.fn(async () => "done");
  const options = { actionCode: "cancelOrder", title: "撤单", validate } as const;
  const taps = [showTradeVerification(options), showTradeVerification(options)];
  await typeCode(PASSWORD);
  expect(await Promise.race(taps)).toEqual({ kind: "done", result: "done" });
  expect(isSheetOpen()).toBe(false);
  expect(validate).toHaveBeenCalledOnce();
});

test("without a network nothing is bought, and the user is told", async () => {
  await world.reply({ path: PURCHASE, drop: true });
  const { outcome } = await buy();
  await typeCode(PASSWORD);
  expect(await outcome).toBe("N0000");
  expect(dialogText()).toContain("暂未收到买入结果");
});

test("after replacing a forgotten password the user is back on the page where they began", async () => {
  const onRecovered = vi.fn();
  recoverAndReturn(onRecovered);
  const identity = pageStack.top?.args as { mobile: string; onDone: () => void };
  expect(identity).toMatchObject({ mobile: "13800000001", flow: "tradePasswordRecovery" });
  pageStack.push("TAPasswordSetPage", undefined);
  identity.onDone();
  expect(openPages()).toEqual(["HomePage", "PurchasePage"]);
  expect(onRecovered).toHaveBeenCalledOnce();
});

test("an SMS that was refused for a captcha is sent after it, to the whole mobile number", async () => {
  await world.reply({ path: "/user/send", body: { code: "A0302", msg: "请先完成智能认证" } });
  const verification = showTradeVerification({
    actionCode: "cancellation",
    title: "账户注销验证",
    passwordThenSms: true,
    validate: async (codeAndPassword) => codeAndPassword,
  });
  await typeCode(PASSWORD);
  await passCaptcha();
  await vi.waitFor(() => expect(toastText()).toBe("验证码已发送，请您注意查收"));
  expect((await sent("/user/send")).at(-1)).toEqual({ mobile: "13800000001", sendPurpose: "4" });
  await typeCode("123456");
  expect(await verification).toMatchObject({ result: `123456|${PASSWORD}` });
});

/** Makes the simulated phone store a password that is protected by a fingerprint. */
async function enableBiometrics(): Promise<void> {
  phone().answer("goBiometricsSavePwd", "passed");
  const onBiometricEnabled = vi.fn();
  const verification = showTradeVerification({
    actionCode: "openBio",
    title: "验证",
    allowBiometric: false,
    validate: (password) => UserCenterApi.resetBiometricPassword(password),
    onBiometricEnabled,
  });
  await typeCode(PASSWORD);
  await verification;
  await vi.waitFor(() => expect(onBiometricEnabled).toHaveBeenCalledOnce());
}

test("a fingerprint replaces the password, but a large amount still needs an SMS code", async () => {
  await enableBiometrics();
  phone().answer("goBiometricsReturnTradePwd", "passed");
  const { outcome } = await buy(50_000);
  await typeCode("123456");
  expect(await outcome).toEqual(ORDER);
  for (const { tradePasswd } of await sent(PURCHASE)) expect(tradePasswd).toMatch(/^bio-/);
});

test("the phone's event for a fingerprint counts once, and only if the app has asked for it", async () => {
  await enableBiometrics();
  const emit = () => phone().emit("biometricsSuccessTradePwd", { tradePwd: PASSWORD });
  emit();
  phone().answer("goBiometricsReturnTradePwd", {});
  const { outcome } = await buy();
  await vi.waitFor(() => expect(phone().requests.at(-1)?.methodName).toBe("goBiometricsReturnTradePwd"));
  emit();
  emit();
  expect(await outcome).toEqual(ORDER);
  expect(await sent(PURCHASE)).toHaveLength(1);
});

test.each([
  ["cancelled", undefined],
  ["failed", "输入密码"],
  ["missing", "暂不开启"],
])("when the fingerprint is %s, the user types the password", async (answer, button) => {
  await enableBiometrics();
  phone().answer("goBiometricsReturnTradePwd", answer);
  const { outcome } = await buy();
  if (button) await vi.waitFor(() => pressInDialog(button));
  await typeCode(PASSWORD);
  expect(await outcome).toEqual(ORDER);
});

test("after the trade password has changed the user types it once, and is offered biometrics again", async () => {
  await enableBiometrics();
  await world.change({ clients: { 600001: { bioPassword: "bio-of-another-phone" } } });
  phone().answer("goBiometricsReturnTradePwd", "passed");
  const { outcome } = await buy();
  await vi.waitFor(() => expect(toastText()).toContain("生物识别"));
  await typeCode(PASSWORD);
  await vi.waitFor(() => expect(dialogText()).toContain("是否重新启用指纹识别？"));
  pressInDialog("重新启用");
  expect(await outcome).toEqual(ORDER);
  await vi.waitFor(() => expect(BiometricStore.getBiometricsState()).toBe(BiometricsState.on));
  expect(BiometricStore.shouldPromote()).toBe(false);
});

test("a user who logs in while biometrics are offered to another isn't told about that user's order", async () => {
  BiometricStore.setPromoted(false);
  const told = vi.fn();
  (await buy()).outcome.then(told);
  await typeCode(PASSWORD);
  await vi.waitFor(() => expect(dialogText()).toContain("立即开启"));
  sessionStore.clear();
  await logInAs("13800000015");
  expect(dialogText()).toBe("");
  await UserCenterApi.getMemberInfo();
  expect(told).not.toHaveBeenCalled();
});

test("biometrics are offered after the first success, and never again", async () => {
  BiometricStore.setPromoted(false);
  const first = await buy();
  await typeCode(PASSWORD);
  await vi.waitFor(() => pressInDialog("暂不开启"));
  expect(await first.outcome).toEqual(ORDER);
  const second = await buy();
  await typeCode(PASSWORD);
  expect(await second.outcome).toEqual(ORDER);
});
