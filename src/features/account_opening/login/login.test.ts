/*
 * Drives the state objects of the login pages, without rendering them, against a simulated
 * back-end and phone, and checks the session, the open pages and the dialog text afterwards. A
 * test usually pushes a page, builds its state with that page's handle, fills in the fields and
 * awaits `submit`. `world.reply` prepares the answer to a coming request: a given body, a lost
 * request (`drop`) or a lost reply (`dropReply`). The session store, the page stack and the
 * preferences are shared by all tests, so they are reset before each one.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { TEST_STATISTICS } from "@/core/appLog";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import {
  LAST_LOOK,
  readEstimateConsent,
  readUnreadMessages,
  saveEstimateConsent,
  saveUnreadMessages,
  transferData,
} from "@/core/store/preferences";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { hashPassword } from "@/ui_kit/security/hashPassword";
import { logInAs } from "../../../../tests/investor";
import { closeCaptcha, passCaptcha, phone } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import type { SetLoginPasswordArguments } from "./arguments";
import { BindMobilePageState } from "./BindMobilePageState";
import { FundAccountLoginPageState } from "./FundAccountLoginPageState";
import { SetLoginPasswordPageState } from "./SetLoginPasswordPageState";
import { SmsCodePageState } from "./SmsCodePageState";
import { UserPasswordLogonPageState } from "./UserPasswordLogonPageState";

const world = worldAt(location.origin);

// Every test starts as a guest with `HomePage` alone on the stack, and the expected page lists
// rely on that. Without the reset, a login or a pushed page would carry over into the next test.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
  sessionStore.clear();
  pageStack.reset("HomePage", undefined);
});

describe("the login page", () => {
  // Opens the page with the consent given. `toggleConsent` flips the consent, so it is called just
  // once per state.
  function open(onDone?: () => void) {
    const state = new UserPasswordLogonPageState(pageStack.push("UserPasswordLogonPage", undefined), onDone);
    state.start();
    state.toggleConsent();
    return state;
  }

  test("logs in by SMS code only if the code was requested there, and closes", async () => {
    const state = open();
    state.mobile.setText("13800000001");
    state.code.setText("123456");
    // The number and the code are already filled in here, so the missing request for a code is the
    // only thing that can stop this login.
    await state.submit();
    expect(sessionStore.isLoggedIn).toBe(false);
    await state.sms.press();
    await state.submit();
    expect(sessionStore.user?.mobile).toBe("13800000001");
    // Without `onDone`, leaving the login resets the stack to `HomePage`, so the login page is
    // gone as well.
    expect(openPages()).toEqual(["HomePage"]);
  });

  test("a reply without a token is a failed login", async () => {
    const onDone = vi.fn();
    const state = open(onDone);
    state.switchMode("password");
    state.mobile.setText("13800000001");
    state.password.setText("orange2024");
    // The record has a uid and a mobile number but no `accessToken`. `tokenOf` throws for such a
    // record, and `beginSession` calls it before it touches the session store.
    await world.reply({ path: "/user/login", body: { code: "00000", data: { uid: 1, mobile: "13800000001" } } });
    await state.submit();
    expect(dialogText()).toContain("登录失败");
    expect(onDone).not.toHaveBeenCalled();
    expect(sessionStore.isLoggedIn).toBe(false);
  });

  test("analytics never get the full mobile number of a failed login", async () => {
    const state = open();
    state.mobile.setText("13800000001");
    state.code.setText("123456");
    await world.reply({ path: "/register/check", drop: true });
    // Emptied just before the submit, so that only calls caused by the failed login are searched.
    phone().pluginCalls.length = 0;
    await state.submit();
    const told = JSON.stringify(phone().pluginCalls);
    // The masked number must be there too. Otherwise the test would also pass if nothing at all
    // were reported.
    expect([told.includes("138****0001"), told.includes("13800000001")]).toEqual([true, false]);
  });

  test("leads a new user to the registration, with the number that they have typed", async () => {
    const state = open();
    state.mobile.setText("13911112222");
    state.code.setText("123456");
    await state.submit();
    pressInDialog("注册");
    // `toMatchObject` ignores further arguments of the page, so only the name and the number are
    // fixed here.
    expect(pageStack.top).toMatchObject({ name: "RegisterPage", args: { mobile: "13911112222" } });
  });

  test("offers a login by SMS code after the second wrong password in a row", async () => {
    const state = open();
    state.switchMode("password");
    state.mobile.setText("13800000001");
    state.password.setText("mistaken1");
    await state.submit();
    // The first failure opens no dialog. The second submit has to use the same state, with the
    // same wrong password still in the field.
    expect(dialogText()).toBe("");
    await state.submit();
    pressInDialog("验证码登录");
    expect(state.mode).toBe("sms");
  });

  test.each(["orange2024orange", "abc123abc123"])("accepts the password %s", async (password) => {
    // The account gets exactly this password, so the login succeeds only if the page neither
    // rejects nor alters the typed text. Both samples have letters again after the digits.
    await world.change({ users: { "13800000001": { password } } });
    const state = open();
    state.switchMode("password");
    state.mobile.setText("13800000001");
    state.password.edit(password);
    await state.submit();
    expect(sessionStore.isLoggedIn).toBe(true);
  });

  test("leads a user whose password is locked to a new one, with the number that they have typed", async () => {
    const state = open();
    state.switchMode("password");
    state.mobile.setText("13800000016");
    state.password.setText("orange2024");
    await state.submit();
    pressInDialog("重置密码");
    const page = pageStack.top as NonNullable<typeof pageStack.top>;
    // A new state is built from the arguments of the opened page, which proves that the number
    // reaches its input and not just the page stack.
    expect(new BindMobilePageState(page, page.args as never).mobile.text).toBe("13800000016");
  });

  test("goes on after each captcha", async () => {
    const state = open();
    state.mobile.setText("13800000019");
    // Not awaited, because the request can't finish before the captcha is passed. Awaiting it here
    // would block the test.
    state.sms.press();
    await passCaptcha();
    await vi.waitFor(() => expect(state.sms.hasSent).toBe(true));
    state.code.setText("123456");
    // Makes the check of the number ask for a captcha too. The login that follows asks for another
    // one, so one submit needs two.
    await world.reply({ path: "/register/check", body: { code: "A0302", msg: "" } });
    state.submit();
    for (const _ of ["the number's", "the login's"]) {
      // Checked before each captcha: passing the first one must not log the user in yet.
      expect(sessionStore.isLoggedIn).toBe(false);
      await passCaptcha();
    }
    await vi.waitFor(() => expect(sessionStore.isLoggedIn).toBe(true));
  });
});

/**
 * Types the same password into both inputs. A test of differing passwords has to fill them in
 * itself.
 */
async function submitPassword(state: SetLoginPasswordPageState, password: string): Promise<void> {
  state.password.setText(password);
  state.repeated.setText(password);
  await state.submit();
}

/**
 * The page and its state get the same arguments, as they would when the app opens the page.
 */
function openPassword(args: SetLoginPasswordArguments) {
  return new SetLoginPasswordPageState(pageStack.push("SetLoginPasswordPage", args), args);
}

test("a refused invitation code can be corrected", async () => {
  const mobile = "13911112222";
  // Registers through the API directly, because only the serial number is needed to start at the
  // password page.
  const { applySerialNo } = await UserCenterApi.registerByMobile(mobile, "123456");
  const state = openPassword({ applySerialNo, mobile, purpose: "registration" });
  state.invitation.setText("99");
  await submitPassword(state, "orange2025");
  // The input for the invitation code must still be offered after the refusal, because the second
  // attempt below uses the same page.
  expect([dialogText(), state.asksForInvitation]).toEqual([expect.stringContaining("邀请码无效"), true]);
  state.invitation.setText("10001");
  await submitPassword(state, "orange2025");
  expect(sessionStore.user?.mobile).toBe(mobile);
});

test("an invitation code can be corrected after a closed captcha", async () => {
  const mobile = "13911112222";
  const { applySerialNo } = await UserCenterApi.registerByMobile(mobile, "123456");
  const state = openPassword({ applySerialNo, mobile, purpose: "registration" });
  state.invitation.setText("99");
  await world.reply({ path: "/user/passwd/reset", body: { code: "A0302", msg: "" } });
  // Kept as a promise, since it stays pending until the captcha is closed. It is awaited only
  // after that.
  const submitted = submitPassword(state, "orange2025");
  await closeCaptcha();
  await submitted;
  // Closing the captcha is the user's own choice, so no failure is shown, but the code can still
  // be edited.
  expect([dialogText(), state.asksForInvitation]).toEqual(["", true]);
});

test("a change of the login password isn't sent again if its reply was lost", async () => {
  await logInAs("13800000001");
  const oldPassword = await hashPassword("orange2024", "10001");
  const state = openPassword({ mobile: "13800000001", purpose: "loginPasswordChange", oldPassword });
  // The back-end carries out the change and only its answer is lost, so the old password no longer
  // works and repeating the request would fail.
  await world.reply({ path: "/user/passwd/modify", dropReply: true });
  await submitPassword(state, "orange2025");
  expect([openPages(), dialogText()]).toEqual([["HomePage"], expect.stringContaining("请先使用新密码")]);
});

describe("a login without a mobile number", () => {
  /** Creates the state of the page on top, with that page's arguments. */
  function opened<S>(State: new (page: never, args: never) => S): S {
    // The `never` casts let one helper build states with different arguments. The compiler
    // therefore can't check the match, and the caller must know which page is on top.
    const page = pageStack.top;
    return new State(page as never, page?.args as never);
  }

  /**
   * Signs in with WeChat, which replies twice, as after a double tap. Then types the SMS code that is sent to `mobile`.
   */
  async function signInAndBind(mobile: string, onDone: () => void) {
    const login = new UserPasswordLogonPageState(pageStack.push("UserPasswordLogonPage", undefined), onDone);
    await login.start();
    const answer = () => phone().emit("weChatLogin", { accessToken: "a", openid: "o", unionid: "somebody new" });
    answer();
    await vi.waitFor(() => expect(openPages()).toContain("BindMobilePage"));
    // Sent only once the binding page is open. A second `BindMobilePage` would show up in the page
    // list that the first test below expects.
    answer();
    return takeCode(mobile);
  }

  async function takeCode(mobile: string) {
    // A login without a number yields only a temporary token, so the session must not have begun
    // before the number is bound.
    expect(sessionStore.isLoggedIn).toBe(false);
    const binding = opened(BindMobilePageState);
    binding.mobile.setText(mobile);
    await binding.sms.press();
    binding.code.setText("123456");
    // Returned before the submit, so that a test can still change the number after the code was
    // requested.
    return binding;
  }

  async function setPassword() {
    const state = opened(SetLoginPasswordPageState);
    await submitPassword(state, "orange2025");
    return state;
  }

  const onDone = vi.fn();
  const logins: string[] = [];
  // Registered once for the whole file, so it also hears the logins of other tests. The hook below
  // empties the list.
  eventBus.on(LoginStateEvent, ({ name }) => logins.push(name));
  beforeEach(() => {
    onDone.mockClear();
    // Empties the array in place, because the listener keeps writing to this same array.
    logins.length = 0;
  });

  // Checks that the login was completed exactly once: a repeated binding or a second WeChat reply
  // would show as an extra `onDone` call or event. Other names of the event are filtered out.
  function expectComplete(mobile: string): void {
    expect(sessionStore.user?.mobile).toBe(mobile);
    expect(onDone).toHaveBeenCalledOnce();
    expect(logins.filter((name) => name === "user_logon")).toHaveLength(1);
  }

  test("gets a new number and a login password", async () => {
    await (await signInAndBind("13911112222", onDone)).submit();
    expect(openPages()).toEqual(["HomePage", "UserPasswordLogonPage", "BindMobilePage", "SetLoginPasswordPage"]);
    await setPassword();
    expectComplete("13911112222");
  });

  test("has the first password if its reply was lost, and isn't bound again", async () => {
    await (await signInAndBind("13911112222", onDone)).submit();
    await world.reply({ path: "/user/bindMobile", dropReply: true });
    // The user's record can't be loaded either, so the page can't find out whether the binding
    // took effect. That is why the dialog only says that it may have.
    await world.reply({ path: "/retail/member/info", drop: true });
    const state = await setPassword();
    expect([dialogText(), sessionStore.isLoggedIn]).toEqual([expect.stringContaining("可能已生效"), false]);
    pressInDialog("我知道了");
    // A different password this time. The account keeps the first one, orange2025, which the
    // dialog then points out, and no second binding request is sent.
    await submitPassword(state, "orange2026");
    expectComplete("13911112222");
    expect(dialogText()).toContain("当时设置的登录密码");
    expect(await world.requests("/user/bindMobile")).toHaveLength(1);
  });

  test("is complete before the fund account's trade password is changed", async () => {
    const login = new FundAccountLoginPageState(pageStack.push("FundAccountLoginPage", undefined), onDone);
    login.certificate.setText("900101197405140439");
    // This trade password must turn up again as `oldPasswd` in the arguments of the last page, so
    // the user needn't type it twice.
    login.password.setText("246810");
    await login.submit();
    await (await takeCode("13911112222")).submit();
    await setPassword();
    expectComplete("13911112222");
    expect(pageStack.top).toMatchObject({
      name: "TAPasswordSetPage",
      args: { params: { jumpType: "3", oldPasswd: "246810" } },
    });
  });

  test("isn't completed with two different passwords", async () => {
    await (await signInAndBind("13911112222", onDone)).submit();
    const state = opened(SetLoginPasswordPageState);
    // The inputs are filled separately, because `submitPassword` would make them equal.
    state.password.setText("orange2025");
    state.repeated.setText("orange2026");
    await state.submit();
    expect(state.check.toMend?.[2]).toBe("密码不一致,请重新设置");
    expect(sessionStore.isLoggedIn).toBe(false);
  });

  test("joins the account that has the number already, unless the user changes the number", async () => {
    const binding = await signInAndBind("13800000002", onDone);
    // The code was requested for the other number, which has an account. After the change the user
    // must be treated as new and asked for a password.
    binding.mobile.setText("13911112222");
    await binding.submit();
    expect(openPages().at(-1)).toBe("SetLoginPasswordPage");
    // Uncovers the binding page, so that the same state can be submitted again with the first
    // number.
    pageStack.top?.close();
    binding.mobile.setText("13800000002");
    await binding.submit();
    expectComplete("13800000002");
  });
});

describe("after an expired session", () => {
  const onDone = vi.fn();

  async function logIn(mobile: string): Promise<void> {
    // With an `onDone` that doesn't navigate, the login page stays open after the login, so the
    // tests reset or close it themselves.
    const state = new UserPasswordLogonPageState(pageStack.push("UserPasswordLogonPage", undefined), onDone);
    state.switchMode("password");
    state.toggleConsent();
    state.mobile.setText(mobile);
    state.password.setText("orange2024");
    await state.submit();
    expect(sessionStore.user?.mobile).toBe(mobile);
  }

  // The columns are the title, the number of the second login, the pages left open, the calls of
  // `onDone`, and the entries left in the search history.
  test.each([
    ["the same user continues where they were", "13800000001", 3, 1, 1],
    ["another user finds no data or pages of the previous user", "13800000002", 1, 0, 0],
  ])("%s", async (_, mobile, pages, calls, visitedFunds) => {
    const goOn = vi.fn();
    await logIn("13800000001");
    await searchHistoryStore.open();
    searchHistoryStore.save({ code: "000003" });
    saveEstimateConsent(true);
    for (const key of [LAST_LOOK, TEST_STATISTICS]) transferData.write(key, "{}");
    saveUnreadMessages(7);
    pageStack.reset("HomePage", undefined);
    pageStack.push("OpeningPersonalInfoPage", {}).result.then(goOn);
    // Imitates an expired session. `logOut` would also call `forgetUser` and save the uid 0, and
    // `announceLogin` could then no longer tell that another user logs in.
    sessionStore.clear();
    pageStack.push("WebViewPage", { url: "https://a.example/" });
    onDone.mockClear();
    await logIn(mobile);
    // For the same user, four pages are open here: home, personal info, web page and login.
    // Closing the top one leaves the expected 3. For another user only `HomePage` remains.
    pageStack.top?.close();
    expect([openPages().length, onDone.mock.calls.length]).toEqual([pages, calls]);
    // The page of the previous user must not deliver a result, or the steps waiting for it would
    // go on under the new login.
    expect(goOn).not.toHaveBeenCalled();
    const texts = [LAST_LOOK, TEST_STATISTICS].map((key) => transferData.read(key, "") !== "");
    const kept = [readEstimateConsent(), ...texts, readUnreadMessages() > 0];
    // The other data must share the fate of the history: the first row expects 1 and four times
    // true, the second 0 and four times false.
    expect([searchHistoryStore.entries().length, ...kept]).toEqual([visitedFunds, ...kept.map(() => visitedFunds > 0)]);
  });

  test("a page opened by a guest stays open for any user who logs in", async () => {
    await logIn("13800000001");
    pageStack.reset("HomePage", undefined);
    sessionStore.clear();
    // Pushed after the session was cleared, so the page belongs to a guest and not to the earlier
    // user.
    pageStack.push("FundDetailPage", {});
    onDone.mockClear();
    await logIn("13800000002");
    expect(openPages()).toEqual(["HomePage", "FundDetailPage", "UserPasswordLogonPage"]);
    expect(onDone).toHaveBeenCalledOnce();
  });
});

test("two presses of the button log the owner of a fund account in once", async () => {
  const onDone = vi.fn();
  const state = new FundAccountLoginPageState(pageStack.push("FundAccountLoginPage", undefined), onDone);
  state.certificate.setText("900101198806120038");
  state.password.setText("246810");
  // Both calls start before either has finished, as with a quick double tap.
  await Promise.all([state.submit(), state.submit()]);
  expect(sessionStore.user?.mobile).toBe("13800000001");
  expect(onDone).toHaveBeenCalledOnce();
});

test("another SMS code is requested for the same bank card", async () => {
  const card = { bankCardNo: "6200020000000000001", bankSerial: "009", capitalMode: "M" };
  const owner = { certificateNo: "900101198806120038", custName: "林青山", mobile: "13800000001" };
  // `as const` keeps `purpose` a literal type, which the arguments of the state require.
  const args = { title: "", purpose: "bankCardCheck", accountMobile: "13800000001", ...card, ...owner } as const;
  await new SmsCodePageState(args).sms.send();
  const [request] = await world.requests("/user/sendBankCardAuthCode");
  // The request must repeat the card data from the arguments, because this page has no inputs for
  // them.
  expect(request?.body).toMatchObject({ ...card, resetPasswd: true });
});
