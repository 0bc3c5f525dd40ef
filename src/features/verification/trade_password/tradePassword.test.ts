/*
 * Tests the page state and the requests behind it against a simulated back-end, without rendering
 * the page. A test opens the page on the real page stack, types through `entry`, submits, and then
 * checks the open pages, the dialog and the requests that arrived. Most of the cases concern lost
 * replies, after which the app can't know which password is valid. Replies set with `world.reply`
 * must be in place before the submission that they are meant for.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { transferData } from "@/core/store/preferences";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { dialogText, openPages, pressInDialog } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { BiometricStore, BiometricsState } from "../sheets/biometrics/BiometricStore";
import type { TradePasswordSetArguments } from "./arguments";
import { TAPasswordSetPageState } from "./TAPasswordSetPageState";

const world = worldAt(location.origin);

// The expected page lists, such as ["HomePage"], rely on this start with a single page. The user
// who is logged in here is also the one whose password some tests verify at the end.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  await logInAs("13800000001");
});

/**
 * The state gets the handle of a page that is really on the stack, so closing it or going to
 * another page shows in `openPages()`.
 */
function open(params: TradePasswordSetArguments["params"], onDone?: (isSet: boolean) => void) {
  const args = { title: "设置交易密码", params, onDone };
  return new TAPasswordSetPageState(pageStack.push("TAPasswordSetPage", args), args);
}

/**
 * Reads `page.entry` anew for each text, because a sixth digit switches it to the other field.
 * With "135790" twice, the first fills the password and the second its repetition.
 */
function enter(page: TAPasswordSetPageState, ...passwords: string[]): void {
  for (const text of passwords) page.entry.edit(text);
}

const card = {
  applySerialNo: "P1",
  bankCardNo: "6200021001122334452",
  bankMobile: "13800000001",
  bankName: "江海银行",
  bankSerial: "JH01",
  capitalMode: "1",
};

// `toMatchObject` ignores additional fields, so a row lists only what matters. In the first row
// the caller's birthday "19990824" must give way to the placeholder "20000101", and the address
// must go out under both names.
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
])("a new password is sent together with the caller's data %j", async (params, path, sent, next) => {
  await world.reply({ path, body: success({ uid: 10001 }) });
  // Copied before the page gets `params`, so that the last check can notice a change to the
  // caller's object.
  const given = { ...params };
  const page = open(params);
  enter(page, "135790", "135790");
  await page.submit();
  expect(openPages().at(-1)).toBe(next);
  const [request] = await world.requests(path);
  expect(request?.body).toMatchObject(sent);
  // The password wasn't added to the caller's own data.
  expect(params).toEqual(given);
});

/** A bank card that the bank has confirmed, for opening or linking this person's fund account. */
async function provenCard(person: { custName: string; certificateNo: string }, mobile: string) {
  // Replaces the user from `beforeEach`. The serial number from the first call is needed for the
  // second, whose `applySerialNo` comes last in the result and so overrides the "P1" of `card`.
  await logInAs(mobile);
  const { bankCardNo } = card;
  const { bankSerialNo = "" } = await UserCenterApi.sendBankCardAuthCode({ ...person, bankCardNo, mobile });
  const { applySerialNo = "" } = await UserCenterApi.verifyBankCardAuthCode(bankSerialNo, "123456", mobile);
  return { ...card, ...person, bankMobile: mobile, expireDate: "20360630", applySerialNo };
}

describe.each([
  ["1", "/user/client/open", "13800000002", { custName: "叶新桐", certificateNo: "900101199908240449" }],
  ["4", "/user/payment/card/add", "13800000005", { custName: "许知夏", certificateNo: "900101199007150104" }],
] as const)(
  "an account that is opened or linked together with a new password (jumpType %s)",
  (jumpType, path, mobile, person) => {
    async function submitWithoutReply() {
      const page = open({ jumpType, ...(await provenCard(person, mobile)) });
      // With `dropReply` the back-end still carries out the request, and only the answer is lost.
      // That is why "135790" turns out to be valid further down.
      await world.reply({ path, dropReply: true });
      enter(page, "135790", "135790");
      await page.submit();
      return page;
    }

    test("counts as done if the user's record says so, although the reply was lost", async () => {
      await submitWithoutReply();
      expect(pageStack.top).toMatchObject({ name: "RealNameSuccessPage", args: { passwordNote: undefined } });
    });

    test.each([
      ["135790", undefined],
      ["112233", expect.stringContaining("当时设置的交易密码")],
    ])(
      "is looked up before password %s is sent, and the user learns which password is valid",
      async (next, passwordNote) => {
        // The user's record can't be read either, so the first submission ends in doubt and the
        // page stays open. The next submission can look the account up.
        await world.reply({ path: "/retail/member/info", drop: true });
        const page = await submitWithoutReply();
        expect([openPages().at(-1), dialogText()]).toEqual([
          "TAPasswordSetPage",
          expect.stringContaining("可能已生效"),
        ]);
        // If the page is waiting for the repetition, a wrong one makes it ask for the new password again.
        if (page.isRepeating) enter(page, "000000");
        enter(page, next, next);
        await page.submit();
        expect(pageStack.top).toMatchObject({ name: "RealNameSuccessPage", args: { passwordNote } });
        // The second submission finds the account and sends nothing. So "135790" stays valid even
        // if the user has now typed "112233", and only then is a note needed.
        expect(await world.requests(path)).toHaveLength(1);
        expect(await UserCenterApi.verifyTradePassword(mobile, "135790")).toBe("success");
      },
    );

    test("may have either of two passwords if both replies were lost", async () => {
      const page = open({ jumpType, ...(await provenCard(person, mobile)) });
      // The first request leaves no account behind, so the second is sent with another password.
      // Its reply is lost too, but now the account exists. It could stem from either request,
      // hence a note that names both possibilities.
      for (const [password, reply] of [
        ["135790", { drop: true }],
        ["112233", { dropReply: true }],
      ] as const) {
        await world.reply({ path, ...reply });
        if (page.isRepeating) enter(page, "000000");
        enter(page, password, password);
        await page.submit();
      }
      const passwordNote = expect.stringContaining("若提示错误，请使用之前设置的");
      expect(pageStack.top).toMatchObject({ name: "RealNameSuccessPage", args: { passwordNote } });
    });

    test("doesn't count as done after a refusal", async () => {
      // The unknown serial number comes after the spread and overrides the valid one, so the
      // back-end itself refuses the request.
      const page = open({ jumpType, ...(await provenCard(person, mobile)), applySerialNo: "unknown" });
      enter(page, "135790", "135790");
      await page.submit();
      expect([openPages().at(-1), dialogText()]).toEqual(["TAPasswordSetPage", expect.stringContaining("验证已失效")]);
    });
  },
);

// In the first row the back-end has already changed the password, so "135790" holds. In the second
// the prepared refusal replaces the change, and "246810" still holds. Both put the old password in
// doubt, and without `applySerialNo` nothing can be looked up, so the page closes.
test.each([
  ["got no reply", { dropReply: true }, "135790", "请先使用新密码"],
  ["was refused for the old password", { body: { code: "A1103", msg: "交易密码错误" } }, "246810", "交易密码错误"],
])("a change that %s isn't sent again with the old password", async (_, reply, holds, told) => {
  const page = open({ jumpType: "3", oldPasswd: "246810" });
  await world.reply({ path: "/user/passwd/modifyTradePasswd", ...reply });
  enter(page, "135790", "135790");
  await page.submit();
  expect([openPages(), dialogText()]).toEqual([["HomePage"], expect.stringContaining(told)]);
  expect(await UserCenterApi.verifyTradePassword("13800000001", holds)).toBe("success");
});

test("a forgotten password can be replaced again after each lost reply", async () => {
  const path = "/user/passwd/resetTradePasswd";
  const page = open({ jumpType: "2" });
  const submit = async (reply: object) => {
    await world.reply({ path, ...reply });
    enter(page, "135790", "135790");
    await page.submit();
  };
  await submit({ drop: true });
  expect(dialogText()).toContain("请再次提交");
  pressInDialog("我知道了");
  // A refusal of the second request says nothing about the first, which may have worked. The
  // dialog therefore shows the reason and, on the next line, that doubt.
  await submit({ body: { code: "A0250", msg: "验证已失效" } });
  expect(dialogText()).toMatch(/验证已失效\n.*可能已生效/);
  pressInDialog("我知道了");
  await submit({ body: success({}) });
  expect(openPages()).toEqual(["HomePage"]);
});

test("after two different entries the user begins again, and nothing is sent", async () => {
  const page = open({ jumpType: "3", oldPasswd: "246810" });
  enter(page, "135790", "135791");
  expect([page.entry.text, page.isRepeating, page.prompt]).toEqual(["", false, "请输入交易密码"]);
  // Four digits don't trigger the comparison, so here it is `submit` itself that must stop the
  // incomplete repetition.
  enter(page, "135790", "1357");
  await page.submit();
  expect(await world.requests("/user/passwd/modifyTradePasswd")).toEqual([]);
});

test("after a refusal the user types the password again, and a change turns biometrics off", async () => {
  BiometricStore.markBiometricsEnabled();
  const onDone = vi.fn();
  const page = open({ jumpType: "3", oldPasswd: "246810" }, onDone);
  await world.reply({ path: "/user/passwd/modifyTradePasswd", body: { code: "A1", msg: "稍后再试" } });
  enter(page, "135790", "135790");
  await page.submit();
  // This refusal doesn't put the old password in doubt, so the page stays open for a new entry.
  // The stored biometrics are untouched, as the password hasn't changed.
  expect([page.isRepeating, BiometricStore.getBiometricsState()]).toEqual([false, BiometricsState.on]);
  enter(page, "135790", "135790");
  // Two submissions at once must act as one: `onDone` is called once, and the total of two
  // requests includes the refused one.
  await Promise.all([page.submit(), page.submit()]);
  expect(onDone.mock.calls).toEqual([[true]]);
  expect(BiometricStore.getBiometricsState()).toBe(BiometricsState.invalid);
  expect(await world.requests("/user/passwd/modifyTradePasswd")).toHaveLength(2);
});

// A password change marks biometrics as invalid only if they were on. Here they aren't, so the
// user's earlier choice must survive.
test("a user who has declined biometrics isn't offered them again after a password change", async () => {
  BiometricStore.clearBiometricsState();
  BiometricStore.setPromoted(true);
  const page = open({ jumpType: "3", oldPasswd: "246810" });
  enter(page, "135790", "135790");
  await page.submit();
  expect([openPages(), BiometricStore.shouldPromote()]).toEqual([["HomePage"], false]);
});

test("going back from a password change calls `onDone`, and otherwise only closes the page", () => {
  const onDone = vi.fn();
  open({ jumpType: "3" }, onDone).goBack();
  expect(onDone.mock.calls).toEqual([[false]]);
  open({ jumpType: "2" }, onDone).goBack();
  // The page that is left is the first one: with `onDone`, going back from a change leaves closing
  // to the caller. The second page has closed itself.
  expect(openPages()).toEqual(["HomePage", "TAPasswordSetPage"]);
});
