import { beforeEach, expect, test, vi } from "vitest";
import { transferData } from "@/core/store/preferences";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { openPages } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { BiometricStore, BiometricsState } from "../sheets/biometrics/BiometricStore";
import type { TradePasswordSetArguments } from "./arguments";
import { TAPasswordSetPageState } from "./TAPasswordSetPageState";

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  await logInAs("13800000001");
});

function open(params: TradePasswordSetArguments["params"], onDone?: (isSet: boolean) => void) {
  const args = { title: "设置交易密码", params, onDone };
  return new TAPasswordSetPageState(pageStack.push("TAPasswordSetPage", args), args);
}

function enter(page: TAPasswordSetPageState, ...passwords: string[]): void {
  for (const text of passwords) page.entry.edit({ text, caret: text.length });
}

const card = {
  applySerialNo: "P1",
  bankCardNo: "6200021001122334452",
  bankMobile: "13800000001",
  bankName: "江海银行",
  bankSerial: "JH01",
  capitalMode: "1",
};

test.each<[TradePasswordSetArguments["params"], string, object, string]>([
  [
    { jumpType: "1", birthday: "19990824", beneficiaryAddr: "滨江大道" },
    "/user/client/open",
    { passwd: "135790", birthday: "20000101", beneficiaryAddr: "滨江大道", beneficiaryAddress: "滨江大道" },
    "RealNameSuccessPage",
  ],
  [{ jumpType: "2", applySerialNo: "P1" }, "/user/passwd/resetTradePasswd", { passwd: "135790" }, "HomePage"],
  [{ jumpType: "3", oldPasswd: "246810" }, "/user/passwd/modifyTradePasswd", { newPasswd: "135790" }, "HomePage"],
  [{ jumpType: "4", ...card }, "/user/payment/card/add", { ...card, tradePasswd: "135790" }, "RealNameSuccessPage"],
])("a new password completes %j", async (params, path, sent, next) => {
  await world.reply({ path, body: success({ uid: 10001 }) });
  const given = { ...params };
  const page = open(params);
  enter(page, "135790", "135790");
  await page.submit();
  expect(openPages().at(-1)).toBe(next);
  const [request] = await world.requests(path);
  expect(request?.body).toMatchObject(sent);
  // The caller's own data know nothing of the password.
  expect(params).toEqual(given);
});

test.each([
  ["13800000001", "open all the same", "RealNameSuccessPage"],
  ["13800000002", "not open", "TAPasswordSetPage"],
])("without an answer the account of %s is %s", async (mobile, _, page) => {
  await logInAs(mobile);
  await world.reply({ path: "/user/client/open", status: 502 });
  const state = open({ jumpType: "1" });
  enter(state, "135790", "135790");
  await state.submit();
  expect(openPages().at(-1)).toBe(page);
});

test("two different entries are asked for again, and nothing is sent", async () => {
  const page = open({ jumpType: "3", oldPasswd: "246810" });
  enter(page, "135790", "135791");
  expect([page.entry.text, page.isRepeating, page.prompt]).toEqual(["", false, "请输入交易密码"]);
  enter(page, "135790", "1357");
  await page.submit();
  expect(await world.requests("/user/passwd/modifyTradePasswd")).toEqual([]);
});

test("after a refusal the password is asked for again; a change ends biometric payment", async () => {
  BiometricStore.markBiometricsEnabled();
  const onDone = vi.fn();
  const page = open({ jumpType: "3", oldPasswd: "246810" }, onDone);
  await world.reply({ path: "/user/passwd/modifyTradePasswd", body: { code: "A1", msg: "稍后再试" } });
  enter(page, "135790", "135790");
  await page.submit();
  expect([page.isRepeating, BiometricStore.getBiometricsState()]).toEqual([false, BiometricsState.on]);
  enter(page, "135790", "135790");
  await Promise.all([page.submit(), page.submit()]);
  expect(onDone.mock.calls).toEqual([[true]]);
  expect(BiometricStore.getBiometricsState()).toBe(BiometricsState.invalid);
  expect(await world.requests("/user/passwd/modifyTradePasswd")).toHaveLength(2);
});

test("who doesn't change the password after all leaves the way to the caller", () => {
  const onDone = vi.fn();
  open({ jumpType: "3" }, onDone).goBack();
  expect(onDone.mock.calls).toEqual([[false]]);
  open({ jumpType: "2" }, onDone).goBack();
  expect(openPages()).toEqual(["HomePage", "TAPasswordSetPage"]);
});
