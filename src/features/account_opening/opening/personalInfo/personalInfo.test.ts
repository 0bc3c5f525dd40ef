import { beforeEach, describe, expect, test, vi } from "vitest";
import type { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { type OpenPage, pageStack } from "@/ui_kit/navigation/PageStack";
import { closeCaptcha, passCaptcha } from "../../../../../tests/phone";
import { dialogText, openPages, pressInDialog } from "../../../../../tests/screen";
import { worldAt } from "../../../../../tests/world";
import { TaxResidencyFormPageState } from "../../forms/TaxResidencyFormPageState";
import { beginSession } from "../../login/session";
import { OpeningPersonalInfoPageState } from "./OpeningPersonalInfoPageState";

const world = worldAt(location.origin);

const card: OpeningDraftVO = {
  custName: "陈新禾",
  certificateNo: "90010119960318004X",
  expireDate: "20360630",
  gender: "0",
  birthday: "19960318",
  address: "上海市黄浦区滨江大道88号",
  nationality: "CN",
  idCardFrontPath: "/front.jpg",
  idCardBackPath: "/back.jpg",
  historyIdCard: true,
};

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  const user = await UserCenterApi.login("13800000002", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  pageStack.reset("HomePage", undefined);
});

function open(draft: OpeningDraftVO = card, isResumed = false, onLeave?: (draft: OpeningDraftVO) => void) {
  const args = { draft, isResumed, onDone: () => {}, onLeave };
  const state = new OpeningPersonalInfoPageState(pageStack.push("OpeningPersonalInfoPage", args), args);
  state.start();
  return state;
}

const topPage = () => pageStack.top as OpenPage;

/** Returns the data with which the page for the bank card was opened. */
function handedOn(): Record<string, unknown> {
  expect(openPages().at(-1)).toBe("OpeningBankCardPage");
  return (topPage().args as { params: Record<string, unknown> }).params;
}

const keptDraft = async () => (await UserCenterApi.getOpeningDraft()) ?? {};

test("the identity card and an occupation are enough to go on", () => {
  const state = open();
  state.submit();
  expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage");
  state.answers.occupation = "学生";
  state.answers.email.setText("xinhe@example.com");
  state.submit();
  expect(handedOn()).toEqual({
    actualCtrlType: "1",
    certificateType: "0",
    nationality: "CN",
    email: "xinhe@example.com",
    vocationCode: "V37",
    contactAddress: card.address,
    province: "",
    city: "",
    county: "",
    street: "",
    creditRecord: "诚信记录良好",
    badCreditRecord: false,
    taxesType: "1",
    taxesPlace: "",
    taxesNo: "",
    birthCountry: "",
    idCardBackPath: "/back.jpg",
    idCardFrontPath: "/front.jpg",
    custName: "陈新禾",
    expireDate: "20360630",
    certificateNo: "90010119960318004X",
    gender: "0",
    birthday: "19960318",
    address: card.address,
    actualCtrlIdType: "0",
    selfControll: true,
    actualCtrlSelf: true,
    beneficiarySelf: true,
    historyIdCard: true,
    historyUserBasicsInfo: true,
  });
});

test("the next page gets the data on other people and the corrections to the identity card", () => {
  const state = open({ ...card, vocationCode: "V12" });
  const { answers } = state;
  answers.certificateNo.setText("90010119960319004x");
  answers.gender.setText("男");
  answers.controller = {
    actualCtrlSelf: false,
    actualCtrlName: "李四",
    actualCtrlIdType: "A",
    actualCtrlIdNo: "T1234567",
    actualCtrlDate: "20360630",
    actualCtrlAddr: "台北市信义区",
    actualCtrlTelNo: "13800009999",
  };
  answers.beneficiary = { beneficiarySelf: false, beneficiaryName: "王五", beneficiaryAddr: "高雄市前镇区" };
  answers.credit = { badCreditRecord: true, creditRecord: "信用卡逾期" };
  state.submit();
  pressInDialog("继续填写");
  const params = handedOn();
  expect(params).toMatchObject({
    certificateNo: "90010119960319004X",
    birthday: "19960319",
    gender: "1",
    selfControll: false,
    ...answers.controller,
    beneficiarySelf: false,
    beneficiaryType: "1",
    beneficiaryName: "王五",
    beneficiaryIdType: null,
    beneficiaryAddr: "高雄市前镇区",
    beneficiaryAddress: "高雄市前镇区",
    creditRecord: "信用卡逾期",
    badCreditRecord: true,
  });
  expect(params).not.toHaveProperty("email");
});

describe("the first missing answer is shown, in this order:", () => {
  test.each<[string, OpeningDraftVO]>([
    ["请输入证件姓名", { custName: " ", expireDate: "" }],
    ["请输入证件国籍", { nationality: "" }],
    ["请输入证件有效期", { expireDate: "", certificateNo: "" }],
    ["请输入证件号码", { certificateNo: "", address: "" }],
    ["请输入正确的证件号码", { certificateNo: "90010119990824044912" }],
    ["请输入证件地址", { address: undefined }],
    ["证件地址长度不能小于8位", { address: "人民路一号 12", gender: undefined }],
    ["请选择证件性别", { gender: undefined, email: "a@b" }],
    ["请输入正确的邮箱地址", { email: "a..b@example.com" }],
    ["请输入您的职业", { vocationCode: undefined, badCreditRecord: true, creditRecord: "" }],
    ["请确认您的个人诚信信息", { badCreditRecord: true, creditRecord: "", actualCtrlSelf: false }],
    ["请输入非本人账户控制人姓名", { actualCtrlSelf: false }],
  ])("%s", (message, change) => {
    const state = open({ ...card, vocationCode: "V12", ...change }, true);
    state.submit();
    expect(state.check.toMend?.[2]).toBe(message);
    expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage");
  });
});

test("checking a long e-mail address without an @ takes no time", () => {
  const state = open({ ...card, email: `${"a".repeat(40)}!` }, true);
  const begin = process.cpuUsage();
  state.submit();
  expect(state.check.toMend?.[1]).toBe("email");
  // In microseconds. The processor time of this process, which doesn't depend on what else the machine does.
  expect(process.cpuUsage(begin).user).toBeLessThan(1_000_000);
});

test("a resumed draft keeps its tax residency, even after the user has opened the form for it", async () => {
  const abroad = { taxesType: "3", taxesPlace: "US", birthCountry: "CN", taxesNo: "123-45" };
  const state = open({ ...card, ...abroad, vocationCode: "V12", email: "a@example.com" }, true);
  const answered = state.openForm("tax");
  const page = topPage();
  new TaxResidencyFormPageState(page, page.args as OpeningDraftVO).submit();
  await answered;
  state.submit();
  expect(handedOn()).toMatchObject(abroad);
});

describe("the answers are saved", () => {
  beforeEach(() => UserCenterApi.saveOpeningDraft(JSON.stringify({ ...card, bankCardNo: "6200020000000000001" })));

  test("while the user gives them, and don't replace those of other steps", async () => {
    const state = open();
    state.answers.custName.setText("陈新和");
    state.answers.occupation = "学生";
    state.life.end();
    await vi.waitFor(async () => expect((await keptDraft()).vocationCode).toBe("V37"));
    const draft = await keptDraft();
    expect(draft).toMatchObject({ custName: "陈新和", bankCardNo: "6200020000000000001", historyIdCard: true });
    expect(draft.historyUserBasicsInfo).toBeUndefined();
    expect(open(draft, true).answers.data).toEqual(state.answers.data);
  });

  test("as complete when the user continues", async () => {
    const state = open({ ...card, vocationCode: "V12", email: "a@example.com" }, true);
    state.answers.email.setText("b@example.com");
    state.submit();
    await vi.waitFor(async () => expect((await keptDraft()).historyUserBasicsInfo).toBe(true));
    expect((await keptDraft()).email).toBe("b@example.com");
  });

  test("again when the page closes, if the first try has failed", async () => {
    await world.reply({ path: "/user/queryUserConfigItem", drop: true });
    const state = open({ ...card, vocationCode: "V12", email: "a@example.com" }, true);
    state.submit();
    await vi.waitFor(async () => expect(await world.requests("/user/queryUserConfigItem")).toHaveLength(1));
    state.life.end();
    await vi.waitFor(async () => expect((await keptDraft()).historyUserBasicsInfo).toBe(true));
  });

  test("at the next login, if the user has given them after their login had expired", async () => {
    const logIn = async () => beginSession(await UserCenterApi.login("13800000002", "123456", "sms"));
    await logIn();
    const state = open();
    sessionStore.clear();
    state.answers.occupation = "学生";
    await vi.waitFor(async () => expect(await world.requests("/user/queryUserConfigItem")).toHaveLength(1), 3_000);
    await world.settle();
    await logIn();
    await vi.waitFor(async () => expect((await keptDraft()).vocationCode).toBe("V37"));
  });

  test("after one captcha, and a closed captcha doesn't open again until there are new answers", async () => {
    const saves = async () => (await world.requests("/user/updateUserConfigItem")).length;
    const refuse = () => world.reply({ path: "/user/updateUserConfigItem", body: { code: "A0302", msg: "" } });
    const before = await saves();
    const state = open({ ...card, vocationCode: "V12", email: "a@example.com" }, true);
    await refuse();
    state.submit();
    await passCaptcha();
    await vi.waitFor(async () => expect((await keptDraft()).historyUserBasicsInfo).toBe(true));
    await world.settle();
    expect(await saves()).toBe(before + 2);
    for (const [email, hasMore] of [
      ["b@example.com", true],
      ["c@example.com", false],
    ] as const) {
      const saved = await saves();
      await refuse();
      state.answers.email.edit(email);
      await closeCaptcha();
      await world.settle();
      expect(await saves()).toBe(saved + 1);
      if (hasMore) continue;
      state.life.end();
      await world.settle();
      expect(await saves()).toBe(saved + 1);
    }
  });

  test.each([
    ["", () => {}],
    [", even if their login expires before the page opens", () => sessionStore.clear()],
  ])("only for the user who gave them%s", async (_, beforehand) => {
    pageStack.push("IdCardUploadPage", undefined);
    beforehand();
    const state = open();
    state.answers.occupation = "学生";
    sessionStore.setToken((await UserCenterApi.login("13800000003", "123456", "sms")).accessToken ?? "");
    state.life.end();
    await vi.waitFor(async () => expect(await world.requests("/user/queryUserConfigItem")).toHaveLength(1));
    expect((await keptDraft()).custName).toBe("周远航");
  });

  test("for the previous page too, on which the user may take a new picture of the card", async () => {
    const onLeave = vi.fn();
    const state = open(card, false, onLeave);
    state.answers.occupation = "学生";
    state.life.end();
    expect(onLeave.mock.lastCall?.[0]).toMatchObject({ vocationCode: "V37", historyIdCard: true });
  });
});

test("without an e-mail address the user is asked whether to add one", () => {
  const state = open({ ...card, vocationCode: "V12" }, true);
  state.submit();
  expect(dialogText()).toContain("邮箱未填写");
  pressInDialog("补全邮箱");
  expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage");
});
