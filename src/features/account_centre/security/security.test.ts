import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { transferData } from "@/core/store/preferences";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { sessionStore } from "@/core/store/SessionStore";
import { type OpenPage, pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { closeCaptcha, passCaptcha, phone } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText, typeCode } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { worldAt } from "../../../../tests/world";
import { IdentityVerificationPageState } from "../identity/IdentityVerificationPageState";
import { VerifyBankCardPageState } from "../identity/VerifyBankCardPageState";
import { NewPhonePageState } from "../mobile/NewPhonePageState";
import { SetNewPhonePageState } from "../mobile/SetNewPhonePageState";
import { SmsReceivableCheckPageState } from "../mobile/SmsReceivableCheckPageState";
import { endSession } from "../settings/settingsRows";
import { AccountSecurityPageState } from "./AccountSecurityPageState";
import { AccountCancellationPageState } from "./cancellation/AccountCancellationPageState";
import { mobileRow } from "./securityRows";

const world = worldAt(location.origin);

beforeAll(loadSheets);

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
});

/** Creates and starts the state of the page on top. */
function opened<S>(State: new (page: never, args: never) => S & { start?(): void }): S {
  const page = pageStack.top;
  const state = new State(page as never, page?.args as never);
  state.start?.();
  return state;
}

test("a logout deletes the user's data on the phone, even if its request fails", async () => {
  await logInAs("13800000001");
  await searchHistoryStore.open();
  searchHistoryStore.save({ code: "000003", name: "岚石创新成长混合A" });
  transferData.write("qlo_baseConfig_login_first_Estimate", true);
  await world.reply({ path: "/user/logout", status: 502 });
  phone().requests.length = 0;
  endSession(pageStack.push("SettingsPage", undefined));
  expect([sessionStore.token, sessionStore.user, openPages()]).toEqual([undefined, undefined, ["HomePage"]]);
  expect(transferData.read("qlo_baseConfig_login_first_Estimate", true)).toBe(false);
  expect(phone().requests.map(({ methodName }) => methodName)).toContain("clearWebViewCookie");
  await vi.waitFor(() => expect(searchHistoryStore.entries()).toEqual([]));
  await vi.waitFor(async () => expect(await world.requests("/user/logout")).toHaveLength(1));
  expect(dialogText()).toBe("");
});

describe("a new mobile number", () => {
  async function changeTo(mobile: string): Promise<void> {
    const state = new SetNewPhonePageState(pageStack.top?.args as never);
    state.mobile.setText(mobile);
    state.code.setText("123456");
    await state.submit();
    expect(toastText()).toBe("请先发送验证码");
    await state.sms.press();
    state.code.setText("123456");
    await state.submit();
  }

  test("needs the trade password and the identity of an investor, and then a new login", async () => {
    await logInAs("13800000001");
    mobileRow().open();
    const check = new SmsReceivableCheckPageState("13800000001");
    check.choose(false);
    check.proceed();
    await vi.waitFor(() => expect(openPages().at(-1)).toBe("VerifyTradePasswordForPhonePage"));
    const args = { ...(pageStack.top?.args as object), value: "246810" };
    pageStack.push("IdentityVerificationPage", args as never);
    const identity = new IdentityVerificationPageState(args as never);
    identity.custName.setText("林青山");
    identity.certificateNo.setText("1234567");
    await identity.submit();
    expect(await world.requests("/user/verifyIdentity")).toEqual([]);
    identity.certificateNo.setText("900101198806120038");
    await Promise.all([identity.submit(), identity.submit()]);
    const proofs = await world.requests("/user/verifyIdentity");
    expect(proofs.map(({ body }) => body)).toEqual([
      { custName: "林青山", certificateNo: "900101198806120038", tradePasswd: "246810" },
    ]);
    await world.reply({ path: "/user/logout", status: 502 });
    await changeTo("13800000002");
    expect([dialogText(), sessionStore.isLoggedIn]).toEqual([expect.stringContaining("已被其他账户绑定"), true]);
    pressInDialog("我知道了");
    const { args: proven } = pageStack.top as OpenPage;
    // The number is changed, but the reply is lost.
    await world.reply({ path: "/user/modifyMobile", dropReply: true });
    await world.reply({ path: "/retail/member/info", body: { code: "A0302", msg: "请先完成智能认证" } });
    changeTo("13911112222");
    await passCaptcha();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "UserPasswordLogonPage"]));
    expect([sessionStore.isLoggedIn, toastText()]).toEqual([false, "手机号修改成功,请重新登录"]);
    await logInAs("13911112222");
    expect(sessionStore.user?.uid).toBe(10001);
    // Later the back-end rejects the same number, because the user already has it.
    pageStack.push("SetNewPhonePage", proven as never);
    await changeTo("13911112222");
    expect([dialogText(), sessionStore.isLoggedIn]).toEqual([expect.stringContaining("已被其他账户绑定"), true]);
  });

  test.each([
    ["the fund account's number", "13911110000"],
    ["the number for logging in", "13800000001"],
  ])("isn't reported as changed if it is rejected, even if it equals %s", async (_, mobile) => {
    await world.change({ clients: { 600001: { info: { mobile: "13911110000" } } } });
    await logInAs("13800000001");
    const onDone = vi.fn();
    pageStack.push("SetNewPhonePage", { identitySerialNo: "1", onDone });
    await world.reply({ path: "/user/modifyMobile", body: { code: "A0240", msg: "验证码错误" } });
    await changeTo(mobile);
    expect(dialogText()).toContain("验证码错误");
    expect(onDone).not.toHaveBeenCalled();
  });

  test("gets a code on the next press if the user has closed a captcha", async () => {
    await logInAs("13800000002");
    pageStack.push("NewPhonePage", { oldMobile: "13800000002" });
    const state = new NewPhonePageState({ oldMobile: "13800000002" });
    state.mobile.setText("13911112222");
    await world.reply({ path: "/user/send", body: { code: "A0302", msg: "请先完成智能认证" } });
    const refused = state.submit();
    await closeCaptcha();
    await refused;
    expect(openPages().at(-1)).toBe("NewPhonePage");
    await state.submit();
    expect(pageStack.top).toMatchObject({ name: "SmsCodePage", args: { purpose: "loginMobileChange" } });
  });
});

test("the code is sent for the chosen bank card, even if another card has the same name", async () => {
  const card = (bankSerial: string) => ({ displayName: "江海银行(0001)", bankSerial, capitalMode: "M" });
  const owner = { custName: "林青山", certificateNo: "900101198806120038", mobile: "13800000001" };
  const state = new VerifyBankCardPageState({ cards: [card("002"), card("009")], ...owner });
  expect(state.cardHint).toBe("尾号0001的完整银行卡号");
  state.choose(1);
  state.cardNo.setText("6200020000000000001");
  state.bankMobile.setText("13800000001");
  await state.submit();
  const [request] = await world.requests("/user/sendBankCardAuthCode");
  expect(request?.body).toMatchObject({ bankSerial: "009", resetPasswd: true, mobile: "13800000001" });
  expect(pageStack.top).toMatchObject({
    name: "SmsCodePage",
    args: { purpose: "bankCardCheck", accountMobile: "13800000001" },
  });
});

test("a WeChat or Huawei account is linked only if its sign-in succeeds and no other user has it", async () => {
  await logInAs("13800000002");
  pageStack.push("AccountSecurityPage", undefined);
  const { bindings } = opened(AccountSecurityPageState);
  const isBound = () => bindings.rows.find(({ loginNameType }) => loginNameType === "wechat")?.binded;
  await vi.waitFor(() => expect(isBound()).toBe(false));
  phone().emit("hwAccountLogin", { result: "failed", errorCode: "2012", successCode: "x" });
  phone().emit("weChatLogin", { accessToken: "" });
  phone().emit("weChatLogin", { accessToken: "t", unionid: "union-wechat-qingshan" });
  await vi.waitFor(() => expect(toastText()).toContain("不能重复绑定"));
  phone().emit("weChatLogin", { accessToken: "t", unionid: "union-wechat-new" });
  await vi.waitFor(() => expect(isBound()).toBe(true));
  expect(await world.requests("/user/huawei/bind")).toEqual([]);
  expect(await world.requests("/user/wechat/bind")).toHaveLength(2);
});

test("closing an account needs the trade password and an SMS code, and the user is told of a rejection", async () => {
  await logInAs("13800000020");
  const state = new AccountCancellationPageState(pageStack.push("AccountCancellationPage", undefined) as never);
  await world.reply({ path: "/user/client/checkCloseStatus", body: { code: "A1131", msg: "您有待确认的交易申请" } });
  await state.cancel();
  expect(dialogText()).toContain("您有待确认的交易申请");
  pressInDialog("我知道了");
  state.cancel();
  await typeCode("111111");
  await typeCode("123456");
  await vi.waitFor(() => expect(dialogText()).toContain("交易密码错误"));
  pressInDialog("我知道了");
  state.cancel();
  state.cancel();
  await typeCode("246810");
  await typeCode("123456");
  await vi.waitFor(() => expect(openPages().at(-1)).toBe("CancellationSubmittedPage"));
  const closings = await world.requests("/user/client/close");
  expect(closings.map(({ body }) => body)).toEqual([
    { tradePasswd: "111111", authCode: "123456" },
    { tradePasswd: "246810", authCode: "123456" },
  ]);
});

test("closing an account takes one SMS, even if every request needs a captcha", async () => {
  await logInAs("13800000020");
  const page = pageStack.push("AccountCancellationPage", undefined);
  const paths = ["/user/client/checkCloseStatus", "/user/send", "/user/client/close"];
  for (const path of paths) await world.reply({ path, body: { code: "A0302", msg: "请先完成智能认证" } });
  new AccountCancellationPageState(page as never).cancel();
  await passCaptcha();
  await typeCode("246810");
  await passCaptcha();
  await vi.waitFor(() => expect(toastText()).toContain("验证码已发送"));
  await typeCode("123456");
  await passCaptcha();
  await vi.waitFor(() => expect(openPages().at(-1)).toBe("CancellationSubmittedPage"));
  for (const path of paths) expect(await world.requests(path)).toHaveLength(2);
});

async function closeAccount(reply: object) {
  await logInAs("13800000020");
  const page = pageStack.push("AccountCancellationPage", undefined);
  await world.reply({ path: "/user/client/close", ...reply });
  new AccountCancellationPageState(page as never).cancel();
  await typeCode("246810");
  await typeCode("123456");
  await vi.waitFor(async () => expect(await world.requests("/user/client/close")).toHaveLength(1));
  return page;
}

test("a user who leaves the page is still told that the account is being closed, and can't trade any more", async () => {
  const page = await closeAccount({ held: true });
  page.close();
  await world.settle();
  await vi.waitFor(() => expect(toastText()).toContain("销户申请已提交"));
  await vi.waitFor(() => expect(sessionStore.user?.clientInfo?.clientStatus).toBe("closing"));
});

test.each([
  ["was carried out", { dropReply: true }, "CancellationSubmittedPage", ""],
  ["wasn't carried out", { drop: true }, "AccountCancellationPage", "暂未收到销户结果"],
])("if the reply to a closing is lost, the user learns that it %s", async (_, reply, page, told) => {
  await closeAccount(reply);
  await vi.waitFor(() => expect([openPages().at(-1), dialogText()]).toEqual([page, expect.stringContaining(told)]));
});
