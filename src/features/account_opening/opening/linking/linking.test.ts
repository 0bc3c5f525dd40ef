import { beforeEach, expect, test, vi } from "vitest";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../../tests/investor";
import { dialogText, openPages, pressInDialog } from "../../../../../tests/screen";
import { success, worldAt } from "../../../../../tests/world";
import type { LinkFundAccountArguments } from "../arguments";
import { LinkFundAccountPageState } from "./LinkFundAccountPageState";
import { LinkTradePasswordPageState } from "./LinkTradePasswordPageState";

const world = worldAt(location.origin);
/** 沈归舟, whose fund account was opened elsewhere. */
const GUIZHOU = { mobile: "13800000004", certificate: "900101198501230092" };
/** 许知夏, whose fund account was opened elsewhere and has no bank card. */
const ZHIXIA = { mobile: "13800000005", certificate: "900101199007150104" };

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
});

function open(args: Omit<LinkFundAccountArguments, "title">) {
  const all = { title: "请确认及输入绑定信息", ...args };
  pageStack.push("LinkFundAccountPage", all);
  return new LinkFundAccountPageState(all);
}

test("the user completes an ID number whose last digits are hidden", async () => {
  await logInAs(GUIZHOU.mobile);
  const hint = sessionStore.user?.clientInfo?.certificateNoHint ?? "";
  const state = open({ gateMode: true, certificate: hint, mobile: GUIZHOU.mobile });
  expect(state.shownNumber).toBe("90010119850123");
  state.lastDigits.setText("009");
  await state.submit();
  expect(openPages().at(-1)).toBe("LinkFundAccountPage");
  state.lastDigits.setText("0092");
  await state.submit();
  expect(pageStack.top).toMatchObject({
    name: "LinkTradePasswordPage",
    args: { certificateNo: GUIZHOU.certificate, mobile: GUIZHOU.mobile },
  });
});

test("an account without a verified bank card is linked by a new one", async () => {
  await logInAs(ZHIXIA.mobile);
  await open({ gateMode: false, ...ZHIXIA }).submit();
  expect(pageStack.top).toMatchObject({
    name: "OpeningBankCardPage",
    args: { params: { certificateNo: ZHIXIA.certificate, custName: "许知夏", jumpType: "4" }, isResumed: false },
  });
});

async function openPassword(password: string) {
  await logInAs(GUIZHOU.mobile);
  const args = { certificateNo: GUIZHOU.certificate, mobile: GUIZHOU.mobile };
  pageStack.push("LinkTradePasswordPage", args);
  const state = new LinkTradePasswordPageState(args);
  state.password.setText(password);
  return state;
}

test("the account's trade password leads to a new one", async () => {
  const state = await openPassword("246810");
  await state.submit();
  expect(pageStack.top).toMatchObject({
    name: "TAPasswordSetPage",
    args: { params: { oldPasswd: "246810", jumpType: "3", applySerialNo: expect.stringMatching(/./) } },
  });
});

test("if the account is linked already, the user continues with it and its old password isn't tried", async () => {
  const state = await openPassword("246810");
  await world.change({ users: { [GUIZHOU.mobile]: { clientNo: "600004" } } });
  await state.submit();
  expect(pageStack.top).toMatchObject({
    name: "RealNameSuccessPage",
    args: { passwordNote: expect.stringContaining("当时设置的交易密码") },
  });
  expect(await world.requests("/user/mobile/bindKingdomAccount")).toEqual([]);
});

test("a reply without a serial number counts as a failure", async () => {
  const state = await openPassword("246810");
  await world.reply({ path: "/user/mobile/bindKingdomAccount", body: success({}) });
  await state.submit();
  expect(dialogText()).toContain("绑定失败");
  expect(openPages().at(-1)).toBe("LinkTradePasswordPage");
});

test("a locked trade password can be recovered", async () => {
  const state = await openPassword("111111");
  await world.reply({ path: "/user/mobile/bindKingdomAccount", body: { code: "A1104", msg: "locked" } });
  await state.submit();
  expect(dialogText()).not.toContain("locked");
  pressInDialog("找回密码");
  expect(openPages().at(-1)).toBe("IdentityVerificationPage");
});

test("a user who has forgotten the trade password is logged out, also at the back-end", async () => {
  const state = await openPassword("");
  const { token } = sessionStore;
  state.recoverPassword();
  expect(sessionStore.isLoggedIn).toBe(false);
  expect(openPages().at(-1)).toBe("VerifyRealNamePhonePage");
  await vi.waitFor(async () => {
    const [request] = await world.requests("/user/logout");
    expect(request?.headers.authorization).toBe(token);
  });
});
