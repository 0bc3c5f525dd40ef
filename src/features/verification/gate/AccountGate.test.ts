import { beforeEach, describe, expect, test, vi } from "vitest";
import { memberApi } from "@/api/user/member";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { AccountState } from "../account/accountState";
import { AccountGate } from "./AccountGate";
import { FormGate } from "./FormGate";

const world = worldAt(location.origin);
const tested = { riskAbility: "03" };
const risk = { ability: "03", answer: "", day: "", expiresOn: "2099-01-01" };
const { checkBeforeTrade } = AccountGate;
const passed = { mayTrade: true };
const givenUp = { mayTrade: false };

beforeEach(async () => {
  await world.reset();
  sessionStore.clear();
  pageStack.reset("HomePage", undefined);
  pageStack.push("FundDetailPage", undefined);
});

const isTold = (text: string) => vi.waitFor(() => expect(dialogText()).toContain(text));
const press = (button: string) => vi.waitFor(() => pressInDialog(button));

/** Changes the user's data as if on another phone, so that the app doesn't know of the change. */
const changeElsewhere = (client: object, clientNo = 600001) => world.change({ clients: { [clientNo]: client } });

async function logIn(line: number): Promise<void> {
  const user = await UserCenterApi.login(`138000000${String(line).padStart(2, "0")}`, "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
}

test.each([
  ["toBeBound", { clientInfo: {} }],
  ["closing", { custBelongTo: "2" }],
  ["notVerified", {}],
  ["closed", { directSaleClient: true, clientInfo: { clientStatus: "closed", ocrStatus: "0" } }],
  ["closing", { directSaleClient: true, clientInfo: { clientStatus: "closing" } }],
  ["idCardMissing", { directSaleClient: true, clientInfo: { ocrStatus: "0" } }],
  ["idCardInReview", { directSaleClient: true, clientInfo: { ...tested, ocrStatus: "2" } }],
  ["idCardRejected", { directSaleClient: true, clientInfo: { ocrStatus: "4" } }],
  ["riskTestMissing", { directSaleClient: true }],
  [
    "riskTestExpired",
    { directSaleClient: true, clientInfo: { ...tested, riskExpired: true, certificateExpired: true } },
  ],
  ["idCardExpired", { directSaleClient: true, clientInfo: { ...tested, certificateExpired: true } }],
  ["ready", { directSaleClient: true, clientInfo: { ...tested, ocrStatus: "3" } }],
] as const)("the account's state is %s for %j", (state, user) => {
  sessionStore.setToken("token");
  expect(AccountGate.accountStateOf(UserInfoVO.read(user))).toBe(AccountState[state]);
});

test("without a session the user counts as logged out", () => {
  expect(AccountGate.accountStateOf(UserInfoVO.read({ directSaleClient: true }))).toBe(AccountState.loggedOut);
});

test.each([
  [2, "您还未实名认证", "立即认证", "RealNameIntroPage"],
  [4, "是否与现有的岚石账户绑定", "立即绑定", "LinkFundAccountPage"],
  [14, "已在其他渠道存在代销用户", "去完善", "RealNameIntroPage"],
  [5, "是否与现有的岚石账户绑定", "立即绑定", "IdCardReuploadPage"],
  [6, "您尚未上传身份证信息", "立即上传", "IdCardReuploadPage"],
  [8, "审核未通过", "立即上传", "IdCardReuploadPage"],
  [9, "已超出有效期", "立即上传", "IdCardReuploadPage"],
  [10, "您尚未完成风险测评", "立即测评", "RiskQuestionnairePage"],
  [11, "风险测评已超出有效期", "立即测评", "RiskQuestionnairePage"],
])("user %i is told %j, and can open the page that settles it", async (line, message, button, page) => {
  await logIn(line);
  const verdict = checkBeforeTrade();
  await isTold(message);
  pressInDialog(button);
  expect(openPages().at(-1)).toBe(page);
  expect(await verdict).toEqual({ mayTrade: false, isSettling: true });
});

test("a user who has settled what was missing is back on the page where they began, and may trade", async () => {
  await logIn(10);
  checkBeforeTrade();
  await press("立即测评");
  const test = pageStack.top?.args as { onDone: (isReady: boolean) => void };
  pageStack.push("TaRiskAssessmentPage", undefined);
  await changeElsewhere({ risk }, 600010);
  test.onDone(true);
  expect(openPages()).toEqual(["HomePage", "FundDetailPage"]);
  expect(await checkBeforeTrade({ fundRiskLevel: 2 })).toEqual(passed);
});

test("a user can't trade while their account is being closed or reviewed", async () => {
  await logIn(12);
  expect(await checkBeforeTrade()).toEqual(givenUp);
  expect(toastText()).toContain("销户操作");
  await logIn(7);
  const verdict = checkBeforeTrade();
  await isTold("正在认证");
  pressInDialog("我知道了");
  expect(await verdict).toEqual(givenUp);
});

test.each([
  ["01", 0, "passes"],
  ["01", 1, "您将无法购买低风险（R1）等级以外的基金产品"],
  ["02", 1, "passes"],
  ["02", 2, '中风险(R3)"超出了您的风险承受能力谨慎型'],
  ["05", 4, "passes"],
  ["05", undefined, "passes"],
  ["01", undefined, "passes"],
  ["06", 0, "超出了您的风险承受能力"],
])("risk type %s and level %s: %s", async (ability, fundRiskLevel, outcome) => {
  await world.change({ clients: { 600001: { risk: { ability } } } });
  await logIn(1);
  const verdict = checkBeforeTrade({ fundRiskLevel });
  if (outcome !== "passes") {
    await isTold(outcome);
    pressInDialog("重新测评");
    expect(openPages().at(-1)).toBe("RiskQuestionnairePage");
  }
  expect((await verdict).mayTrade).toBe(outcome === "passes");
});

test("a riskier fund can be bought after the warning", async () => {
  await world.change({ clients: { 600001: { risk: { ability: "03" } } } });
  await logIn(1);
  const verdict = checkBeforeTrade({ fundRiskLevel: 4, productType: "PTZD" });
  await press("确认继续购买");
  expect(await verdict).toEqual({ mayTrade: true, accepted: { riskType: "03", fundRiskLevel: 4 } });
});

test("a fund that is only sold to pension accounts leads to the page for opening one", async () => {
  await logIn(1);
  const verdict = checkBeforeTrade({ productType: "PTZD" });
  pressInDialog("立即绑定");
  expect(pageStack.top).toMatchObject({ name: "WebViewPage", args: { url: expect.stringMatching(/#\/selectBank$/) } });
  expect((await verdict).mayTrade).toBe(false);
});

test("right after the app has started, the user's record is loaded first", async () => {
  await logIn(2);
  sessionStore.setToken(sessionStore.token ?? "");
  checkBeforeTrade();
  await isTold("您还未实名认证");
});

test("a risk test taken on another phone isn't demanded again", async () => {
  await logIn(10);
  await changeElsewhere({ risk }, 600010);
  expect(await checkBeforeTrade()).toEqual(passed);
  expect(dialogText()).toBe("");
});

test("if the user's record can't be loaded, a network failure is shown and nothing is said to be missing", async () => {
  await logIn(10);
  await world.reply({ path: "/member/info", drop: true });
  expect(await checkBeforeTrade()).toEqual(givenUp);
  expect(dialogText() + toastText()).toContain("网络");
});

test("no dialog opens if the user has gone to another page meanwhile", async () => {
  await logIn(10);
  await world.reply({ path: "/member/info", delayMs: 50 });
  const verdict = checkBeforeTrade();
  pageStack.push("MessageCenterPage", undefined);
  expect(await verdict).toEqual(givenUp);
  expect(dialogText()).toBe("");
});

async function goBack(): Promise<void> {
  await vi.waitFor(() => expect(dialogText()).not.toBe(""));
  dialogLayer.takesBack();
}

test.each([
  ["by a button", 9, () => press("放弃交易")],
  ["by the back key", 9, goBack],
  ["by the only button", 7, () => press("我知道了")],
  ["by the back key, without a login", undefined, goBack],
  ["by the back key, at a warning", 1, goBack],
  ["by no answer, as the account is being closed", 12, () => {}],
])("a user who gives up may not trade: %s", async (_, line, giveUp) => {
  if (line) await logIn(line);
  const verdict = checkBeforeTrade({ fundRiskLevel: 4 });
  await giveUp();
  expect(await verdict).toEqual(givenUp);
});

describe("before a form is confirmed", () => {
  const setRiskType = (ability: string) => changeElsewhere({ risk: { ability } });
  const LETTER = "风险不匹配警示函";

  beforeEach(() => logIn(1));

  test("a warning is accepted once, and again if the risk type has changed on another phone", async () => {
    await setRiskType("03");
    const gate = new FormGate(new Lifetime());
    const first = gate.check(4);
    await press("确认继续购买");
    expect([await first, await gate.check(4)]).toEqual([true, true]);
    await setRiskType("02");
    const [second, doubleTap] = [gate.check(4), gate.check(4)];
    await isTold(LETTER);
    await goBack();
    expect([await second, await doubleTap]).toEqual([false, false]);
  });

  test("a warning can't be accepted if the risk type no longer allows that", async () => {
    await setRiskType("02");
    const answer = new FormGate(new Lifetime()).check(4);
    await isTold(LETTER);
    await setRiskType("01");
    pressInDialog("确认继续购买");
    await isTold("您将无法购买");
    await goBack();
    expect(await answer).toBe(false);
  });

  test("a risk test that expires while the form is open is noticed", async () => {
    const gate = new FormGate(new Lifetime());
    expect(await gate.check(0)).toBe(true);
    await changeElsewhere({ risk: { expiresOn: "2020-01-01" } });
    const answer = gate.check(0);
    await isTold("风险测评已超出有效期");
    await goBack();
    expect(await answer).toBe(false);
  });

  test("if the password keypad was open for long, everything is checked again before the order is sent", async () => {
    const gate = new FormGate(new Lifetime());
    await gate.check(1);
    await setRiskType("01");
    expect(await gate.checkAgain()).toBe(true);
    vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 120_000 });
    const answer = gate.checkAgain();
    await isTold("您将无法购买");
    await goBack();
    expect(await answer).toBe(false);
  });

  test("nobody may go on without a network, but they may once it is back", async () => {
    const gate = new FormGate(new Lifetime());
    await world.reply({ path: "/member/info", drop: true });
    expect(await gate.check(0)).toBe(false);
    expect(dialogText() + toastText()).toContain("网络");
    expect(await gate.check(0)).toBe(true);
  });

  test("a risk accepted before the form opened isn't accepted for a riskier fund", async () => {
    await setRiskType("02");
    await memberApi.getMemberInfo();
    const verdict = checkBeforeTrade({ fundRiskLevel: 2 });
    await press("确认继续购买");
    const gate = new FormGate(new Lifetime(), (await verdict).accepted);
    expect(await gate.check(2)).toBe(true);
    gate.check(3);
    await isTold(LETTER);
  });

  test("an unknown risk level is loaded from the market, and the fund can't be bought without it", async () => {
    await setRiskType("01");
    const gate = new FormGate(new Lifetime());
    await world.reply({ path: "/market/fund/listNavs", status: 500 });
    expect(await gate.check(undefined, "000005")).toBe(false);
    expect(dialogText()).not.toContain(LETTER);
    const risky = gate.check(undefined, "000005");
    await isTold(LETTER);
    await goBack();
    expect([await risky, await gate.check(undefined, "000002")]).toEqual([false, true]);
  });

  test("a dialog closes with its form", async () => {
    await setRiskType("01");
    const life = new Lifetime();
    const gate = new FormGate(life);
    const answer = gate.check(1);
    await isTold(LETTER);
    life.end();
    expect([await answer, dialogText()]).toEqual([false, ""]);
    // Once the form is closed, no check passes, even if it first loads the fund's risk level or the user's record.
    expect([await gate.check(undefined, "000002"), await gate.check(1), dialogText()]).toEqual([false, false, ""]);
  });
});
