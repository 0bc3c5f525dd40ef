import { beforeEach, describe, expect, test, vi } from "vitest";
import { GlobalConfigVO } from "@/api/user/configuration";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { passCaptcha, phone } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText, typeCode } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import type { ChosenBank } from "./arguments";
import { BankCardManagePageState } from "./BankCardManagePageState";
import { BindBankCardPageState } from "./BindBankCardPageState";
import { offersWallet } from "./digitalYuan";
import { bankLimitsText, cardLimitsText, formatBankLimit } from "./limits";
import { OpeningBankCardPageState } from "./OpeningBankCardPageState";
import { RemittanceOpenPageState } from "./remittance/RemittanceOpenPageState";

/** The app's pauses last only until all replies have arrived. */
vi.mock("@/core/time", async (original) => ({
  ...(await original<typeof import("@/core/time")>()),
  pause: () => world.settle(),
}));

const world = worldAt(location.origin);
const JIANGHAI = "6200021001122334452";
const YUNSHAN = "6200031001122334450";
const SIGNED_IN_APP = "6214831001122339";

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  await logIn("13800000020");
});

/** Logs in 秦朗, who has one bank card, or 陈新禾, who has no fund account yet. */
async function logIn(mobile: "13800000020" | "13800000002"): Promise<void> {
  const user = await UserCenterApi.login(mobile, "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
}

type CardPage = BindBankCardPageState | OpeningBankCardPageState;

function openBinding(bank?: ChosenBank) {
  const page = pageStack.push("BindBankCardPage", bank);
  const state = new BindBankCardPageState(page, bank);
  state.start();
  return state;
}

function openOpening(jumpType?: string) {
  const params = { certificateNo: "900101199908240449", custName: "叶新桐", ...(jumpType && { jumpType }) };
  const args = { params, isResumed: false };
  const state = new OpeningBankCardPageState(pageStack.push("OpeningBankCardPage", args), args);
  state.start();
  return state;
}

function type({ form }: CardPage, number: string, mobile = "13800000020"): void {
  form.number.edit(number);
  form.takeMobile(mobile);
  if (!form.hasConsent) form.toggleConsent();
}

async function proveByCode({ form, proof }: CardPage): Promise<void> {
  await proof.sms.press();
  form.code.setText("123456");
  await proof.submit();
}

const bankOf = ({ form }: CardPage) => form.bank.channel?.bankName;

test.each([
  [0, "不限额"],
  [99, "99.0"],
  [5_000, "0.5万"],
  [50_000, "5.0万"],
  [12_345, "1.2345万"],
])("a bank's limit of %d yuan reads %s", (yuan, text) => {
  expect(formatBankLimit(yuan)).toBe(text);
});

test.each([
  [{ perTrade: 50_000, perDay: 200_000 }, "单笔5.0万,单日20.0万"],
  [{ perTrade: 0, perDay: 5_000 }, "单笔不限额,单日5000"],
  [{ perTrade: 9_999.5, perDay: 55_555 }, "单笔1.0万,单日5.5555万"],
  [{ perTrade: 50_000 }, "暂无详细额度信息"],
])("the limits of a card, %j, read %s", (limits, text) => {
  expect(cardLimitsText(limits)).toBe(text);
});

test.each([
  [{ perTrade: 50_000, perDay: 200_000, perMonth: 0 }, "单笔限额5.0万 单日限额20.0万 "],
  [{ perTrade: 12_345, perDay: 49 }, "单笔限额1.23万  "],
  [{ perTrade: 1, remit: true }, "额度不做限制"],
])("the limits in the list of banks, %j, read %s", (limits, text) => {
  expect(bankLimitsText(limits)).toBe(text);
});

test("a switch limits digital yuan wallets to some mobile numbers", () => {
  const mobiles = ["13800000001"];
  const config = (switches: object) => GlobalConfigVO.read(switches);
  expect(offersWallet(config({ supportDigialYuan: false }), "13800000002")).toBe(true);
  expect(offersWallet(config({ supportDigialYuan: true, digitalYuanGrayMobiles: mobiles }), mobiles[0])).toBe(true);
  expect(offersWallet(config({ supportDigialYuan: true, digitalYuanGrayMobiles: mobiles }), "13800000002")).toBe(false);
  expect(offersWallet(config({ supportDigialYuan: true }))).toBe(false);
});

describe("the bank of a card", () => {
  const PATH = "/channel/bankChannels";
  const hasAsked = () => vi.waitFor(async () => expect(await world.requests(PATH)).toHaveLength(1));

  test("belongs to the current number, even if the reply for an earlier number comes late", async () => {
    const page = openBinding();
    await world.reply({ path: PATH, held: true });
    type(page, JIANGHAI);
    await hasAsked();
    type(page, YUNSHAN);
    await vi.waitFor(() => expect(bankOf(page)).toBe("云山银行"));
    await world.settle();
    expect(bankOf(page)).toBe("云山银行");
    page.form.number.clear();
    expect(bankOf(page)).toBeUndefined();
  });

  test("is requested again when the network is back", async () => {
    const page = openOpening();
    await world.reply({ path: PATH, drop: true, times: 2 });
    type(page, JIANGHAI);
    await hasAsked();
    await page.proof.sms.press();
    expect(dialogText()).toContain("网络");
    pressInDialog("我知道了");
    await page.proof.sms.press();
    expect(bankOf(page)).toBe("江海银行");
    expect(page.proof.sms.hasSent).toBe(true);
  });

  test("is known as soon as a captcha is passed", async () => {
    const page = openBinding();
    await world.reply({ path: PATH, body: { code: "A0302", msg: "请完成人机验证" } });
    type(page, JIANGHAI.slice(0, 6));
    await passCaptcha();
    await vi.waitFor(() => expect(bankOf(page)).toBe("江海银行"));
  });

  test("must be supported, or no SMS code is sent", async () => {
    const page = openOpening();
    type(page, "9999991001122334452");
    await page.proof.sms.press();
    expect(page.form.bank.isUnsupported).toBe(true);
    expect(await world.requests("/user/sendBankCardAuthCode")).toEqual([]);
  });
});

describe("a further card", () => {
  const bound = vi.fn();
  eventBus.on(BankCardChangedEvent, bound);
  beforeEach(() => bound.mockClear());

  test("is bound by an SMS code, and only its page closes", async () => {
    const page = openBinding();
    const { result } = pageStack.top as NonNullable<typeof pageStack.top>;
    type(page, JIANGHAI.replace("620002", "620003"));
    await proveByCode(page);
    expect(await result).toEqual({
      applySerialNo: expect.stringMatching(/./),
      bankCardNo: YUNSHAN.replace("450", "452"),
      bankMobile: "13800000020",
      bankName: "云山银行",
      bankSerial: "YS01",
      jumpType: "1",
    });
    expect(openPages()).toEqual(["HomePage"]);
    expect(bound).toHaveBeenCalledTimes(1);
  });

  test("can't be bound by the SMS code for another card", async () => {
    const page = openBinding();
    type(page, YUNSHAN);
    await page.proof.sms.press();
    page.form.code.setText("123456");
    type(page, JIANGHAI);
    await page.proof.submit();
    expect(await world.requests("/user/verifyBankCardAuthCode")).toEqual([]);
    expect(openPages()).toEqual(["HomePage", "BindBankCardPage"]);
  });

  test("that is refused leaves everything as it was", async () => {
    const page = openBinding();
    type(page, JIANGHAI);
    await proveByCode(page);
    expect(dialogText()).toContain("您已绑定过该银行的银行卡");
    expect([page.form.bankCardNo, bound.mock.calls.length]).toEqual([JIANGHAI, 0]);
  });

  test("counts as bound if the first reply was lost and a second request is refused", async () => {
    await world.reply({ path: "/user/payment/card/add", dropReply: true });
    await world.reply({ path: "/user/payment/binded", drop: true });
    const page = openBinding();
    type(page, YUNSHAN);
    await proveByCode(page);
    expect(openPages()).toEqual(["HomePage", "BindBankCardPage"]);
    await page.proof.submit();
    expect([openPages(), toastText()]).toEqual([["HomePage"], "绑定成功"]);
  });

  test("is bound without another press when a captcha comes first", async () => {
    await world.reply({ path: "/user/payment/card/add", body: { code: "A0302", msg: "请完成人机验证" } });
    const page = openBinding();
    type(page, YUNSHAN);
    proveByCode(page);
    await passCaptcha();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
  });

  test("is bound as soon as its bank's app reports success", async () => {
    const page = openBinding();
    type(page, SIGNED_IN_APP);
    await vi.waitFor(() => expect(page.form.isSignedInApp).toBe(true));
    phone().answer("goBindCardCMB", "passed");
    await page.proof.submit();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
    expect(bound).toHaveBeenCalledTimes(1);
  });

  test("is bound after its bank's app even if the back-end demands a captcha", async () => {
    const page = openBinding();
    type(page, SIGNED_IN_APP);
    await vi.waitFor(() => expect(page.form.isSignedInApp).toBe(true));
    phone().answer("goBindCardCMB", "passed");
    await world.reply({ path: "/user/payment/identifyReceive", body: { code: "A0302", msg: "请完成人机验证" } });
    await page.proof.submit();
    await passCaptcha();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
    expect(await world.requests("/user/payment/identifyReceive")).toHaveLength(2);
  });

  test("is given up after three requests each time, if its bank's app was left without a result", async () => {
    const page = openBinding({ bankName: "招商银行", bankSerial: "ZH01", capitalMode: "6" });
    type(page, SIGNED_IN_APP);
    phone().answer("goBindCardCMB", "cancelled");
    await page.proof.submit();
    for (const requests of [3, 6]) {
      await page.proof.finishSigning();
      expect(await world.requests("/user/payment/identifyReceive")).toHaveLength(requests);
    }
    expect(openPages()).toEqual(["HomePage", "BindBankCardPage"]);
  });
});

describe("the first card", () => {
  beforeEach(() => logIn("13800000002"));

  test("leads to the trade password, and is saved for another day", async () => {
    const page = openOpening();
    type(page, JIANGHAI);
    await proveByCode(page);
    const params = {
      certificateNo: "900101199908240449",
      custName: "叶新桐",
      applySerialNo: expect.stringMatching(/./),
      bankCardNo: JIANGHAI,
      bankMobile: "13800000020",
      bankName: "江海银行",
      bankSerial: "JH01",
      capitalMode: "1",
      jumpType: "1",
    };
    expect(pageStack.top).toMatchObject({ name: "TAPasswordSetPage", args: { params } });

    await vi.waitFor(async () => expect(await UserCenterApi.getOpeningDraft()).toMatchObject({ bankCardNo: JIANGHAI }));
    const resumed = openOpening("4");
    await vi.waitFor(() => expect(resumed.form.number.text).toBe("6200 0210 0112 2334 452"));
    expect([resumed.form.mobile.text, resumed.linksAccount]).toEqual(["13800000020", true]);
  });

  test("isn't saved for another user who logs in while the card is being confirmed", async () => {
    const page = openOpening();
    type(page, JIANGHAI);
    await world.reply({ path: "/user/verifyBankCardAuthCode", held: true });
    const proven = proveByCode(page);
    await vi.waitFor(async () => expect(await world.requests("/user/verifyBankCardAuthCode")).toHaveLength(1));
    await logIn("13800000020");
    await world.settle();
    await proven;
    expect(await world.requests("/user/updateUserConfigItem")).toEqual([]);
    expect(openPages()).toEqual(["HomePage"]);
  });

  test.each([
    ["a wallet", JSON.stringify({ applySerialNo: "W1", bankSerial: "JH01", other: 1 }), "TAPasswordSetPage"],
    ["something that isn't a wallet", "12", "OpeningBankCardPage"],
    ["nothing", undefined, "OpeningBankCardPage"],
  ])("can be a digital yuan wallet, but only if its web page returns one (%s)", async (_, result, next) => {
    const page = openOpening();
    page.form.toggleConsent();
    const binding = page.bindWallet();
    expect(pageStack.top?.args).toMatchObject({
      url: expect.stringContaining("certificateNo=900101199908240449&custName=%E5%8F%B6%E6%96%B0%E6%A1%90&jumpType=0"),
    });
    pageStack.top?.close(result);
    await binding;
    expect(openPages().at(-1)).toBe(next);
  });
});

describe("the list of cards", () => {
  async function openList() {
    const state = new BankCardManagePageState(pageStack.push("BankCardManagePage", undefined));
    state.start();
    await vi.waitFor(() => expect(state.cards.value).toBeDefined());
    return state;
  }

  test("is reloaded when the user comes back, and may be empty then", async () => {
    const { cards } = await openList();
    expect(cards.value).toHaveLength(1);
    await world.reply({ path: "/user/payment/binded", body: success({}) });
    pageStack.push("BankLimitsPage", undefined).close();
    await vi.waitFor(() => expect(cards.value).toEqual([]));
  });

  test("doesn't let the user unbind the only card", async () => {
    const state = await openList();
    const card = state.cards.value?.[0] ?? {};
    state.askToUnbind({ ...card, unbindable: undefined });
    expect(dialogText()).toBe("");
    state.askToUnbind({ ...card, unbindable: true });
    expect(dialogText()).toContain("唯一绑定的银行卡");
  });

  test("shows no outdated cards and no result if it isn't known whether a card was unbound", async () => {
    const cards = ["JH01", "YS01"].map((bankSerial) => ({
      bankSerial,
      bankCardNo: "6200020000000000020",
      unbindable: true,
    }));
    await world.change({ clients: { 600020: { cards } } });
    const state = await openList();
    state.askToUnbind(state.cards.value?.[1] ?? {});
    pressInDialog("下一步");
    await world.reply({ path: "/user/payment/card/del", dropReply: true });
    await world.reply({ path: "/user/payment/binded", status: 502 });
    await typeCode("246810");
    await vi.waitFor(() => expect(toastText()).toBe("暂未收到解绑结果，请稍后查看"));
    expect([state.cards.status, state.cards.value]).toEqual(["failed", undefined]);
    await state.cards.load();
    expect(state.cards.value).toHaveLength(1);
  });
});

async function openRemittance() {
  const page = new RemittanceOpenPageState(pageStack.push("RemittanceOpenPage", undefined));
  page.start();
  await vi.waitFor(() => expect(page.cards.value).toHaveLength(1));
  page.choose(page.cards.value?.[0] ?? {});
  page.toggleConsent();
  return page;
}

test("the form for remittance stays when the network fails", async () => {
  const page = await openRemittance();
  for (const field of [page.branch, page.subBranch, page.province, page.city]) field.setText("湖南");
  await world.reply({ path: "/user/payment/card/addRemit", drop: true });
  await world.reply({ path: "/user/payment/remitCards", drop: true });
  await page.submit();
  await vi.waitFor(() => expect(page.cards.status).toBe("failed"));
  expect([page.hasForm, page.isComplete]).toEqual([true, true]);
});

test("remittance is enabled for the chosen card once all fields are filled in", async () => {
  const page = await openRemittance();
  for (const field of [page.branch, page.subBranch, page.province]) field.setText("湖南 ");
  await page.submit();
  expect(openPages().at(-1)).toBe("RemittanceOpenPage");
  page.city.setText("长沙市");
  await Promise.all([page.submit(), page.submit()]);
  expect(openPages()).toEqual(["HomePage"]);
  const sent = await world.requests("/user/payment/card/addRemit");
  expect(sent.map(({ body }) => body)).toEqual([
    {
      bankBranchName: "湖南",
      bankSubBranchName: "湖南",
      bankCity: "长沙市",
      bankProvince: "湖南",
      bankSerial: "JH01",
      capitalMode: "1",
    },
  ]);
});
