/*
 * Tests the states behind the forms without rendering their pages. `openPage` pushes a page onto
 * the real page stack and hands it to a state, and `result` then tells whether the state has
 * closed the page and with what. A failed rule is read from `check.toMend`, whose third element is
 * the message. The tests of the contact address also send requests, to a test world whose replies
 * they can replace.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { isoDay } from "@/core/time";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { passCaptcha } from "../../../../tests/phone";
import { dialogText, pressInDialog } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { BindEmailPageState } from "./BindEmailPageState";
import { CreditRecordFormPageState } from "./CreditRecordFormPageState";
import { showExpiryPicker } from "./expiryPicker";
import { PersonalUpdateAddressPageState } from "./PersonalUpdateAddressPageState";
import { PersonFormState } from "./PersonFormState";
import { accountController, beneficiary } from "./personKinds";
import { TaxResidencyFormPageState } from "./TaxResidencyFormPageState";

/** Opens a page. `result` completes with the page's result, or with `undefined` while the page is open. */
function openPage() {
  const closed = vi.fn();
  // The type argument `never` lets the same handle be passed to states that expect different
  // results.
  const page = pageStack.push("FormPage", undefined) as PageHandle<never>;
  (page as unknown as { result: Promise<unknown> }).result.then(closed);
  // The pause lets the callback of a result that is already complete run first. Without it, a page
  // closed just before would still seem open.
  const result = async () => {
    await Promise.resolve();
    return closed.mock.calls[0]?.[0];
  };
  return { page, result };
}

beforeEach(() => {
  // Removes the pages that an earlier test has left open.
  pageStack.reset("HomePage", undefined);
});

describe("another person who controls the account or benefits from it", () => {
  // Passes all the rules. The failing cases below change one or two of its fields.
  const controller: BasicInfoFormVO = {
    actualCtrlSelf: false,
    actualCtrlName: "李四",
    actualCtrlTelNo: "13800009999",
    actualCtrlIdType: "A",
    actualCtrlIdNo: "T1234567",
    actualCtrlDate: "20360630",
    actualCtrlAddr: "台北市信义区",
  };

  test("is returned unchanged if the user changes nothing", async () => {
    const { page, result } = openPage();
    const state = new PersonFormState(page, accountController, controller);
    expect(state.idType).toBe("台胞证");
    state.submit();
    // The ID type has gone from its code to its name and back. Only `actualCtrlType` is new, added
    // by `write`.
    expect(await result()).toEqual({ actualCtrlType: "1", ...controller });
  });

  // Two cases break two rules at once and so fix the order: the ID type is reported before the
  // name, and the address before the expiry date. The type "4" isn't in `certificateTypes`, and
  // the wrong mobile number has ten digits instead of eleven.
  test.each<[string, Partial<BasicInfoFormVO>]>([
    ["请输入实际控制人证件类型", { actualCtrlIdType: "4", actualCtrlName: "" }],
    ["请输入实际控制人姓名", { actualCtrlName: "  " }],
    ["请输入实际控制人手机号", { actualCtrlTelNo: undefined }],
    ["请输入正确的手机号码", { actualCtrlTelNo: "1380000999" }],
    ["请输入实际控制人地址", { actualCtrlAddr: "", actualCtrlDate: "" }],
    ["输入地址最少为5个汉字!", { actualCtrlAddr: "信义路号" }],
    ["输入内容异常,请确认您输入的地址格式是否正确!", { actualCtrlAddr: "12345" }],
    ["请输入实际控制人证件有效期", { actualCtrlDate: "账户控制人证件有效期" }],
    ["请输入实际控制人证件号码", { actualCtrlIdNo: "" }],
  ])("%s", async (message, change) => {
    const { page, result } = openPage();
    const state = new PersonFormState(page, accountController, { ...controller, ...change });
    state.submit();
    expect(state.check.toMend?.[2]).toBe(message);
    // A failed check must leave the page open.
    expect(await result()).toBeUndefined();
  });

  test("is deleted when the user chooses 本人, and needs no mobile number as a beneficiary", async () => {
    const { page, result } = openPage();
    const state = new PersonFormState(page, beneficiary, {
      beneficiarySelf: false,
      beneficiaryName: "李四",
      beneficiaryIdType: "0",
      beneficiaryIdNo: "900101199603180043",
      beneficiaryDate: "20360630",
      beneficiaryAddr: "上海市黄浦区",
    });
    // The record has no mobile number, so this passes only because the rules for it are switched
    // off for a beneficiary.
    expect(state.check.passes()).toBe(true);
    state.choose(true);
    state.choose(false);
    // Choosing 本人 has emptied the details at once, and choosing 非本人 again doesn't bring them back.
    expect([state.name.text, state.idType, state.expiry]).toEqual(["", "", ""]);
    state.choose(true);
    state.submit();
    // `toEqual` ignores properties that are `undefined`, so the result may still contain the keys
    // of the deleted details.
    expect(await result()).toEqual({ beneficiaryType: "1", beneficiarySelf: true });
  });
});

test("an ID document must be valid after today, and only a confirmed date counts", () => {
  const compact = (day: Date) => isoDay(day).replaceAll("-", "");
  const chosen = vi.fn();
  // Today is within the offered range, so the sheet opens on it, but confirming it is refused. The
  // sheet is still open afterwards, which is why it can be cancelled.
  showExpiryPicker(compact(new Date()), chosen);
  pressInDialog("确定");
  expect(dialogText()).toContain("证件有效期");
  pressInDialog("取消");
  expect(chosen).not.toHaveBeenCalled();

  const tomorrow = new Date();
  // `setDate` carries over at the end of a month: day 32 of January becomes 1 February.
  tomorrow.setDate(tomorrow.getDate() + 1);
  // Without a date, or with one beyond the 40 years on offer, the sheet starts on tomorrow.
  for (const current of ["", "20991231"]) {
    showExpiryPicker(current, chosen);
    pressInDialog("确定");
    expect(chosen).toHaveBeenLastCalledWith(compact(tomorrow));
  }
});

describe("the tax residency", () => {
  // Complete details, to which the cases add an identity or a fault.
  const abroad = { taxesPlace: "US", birthCountry: "GB", taxesNo: "123-45" };
  const names = { "2": "非中国居民税收身份", "3": "即是中国居民税收身份也是其他身份" };

  // The third element is the page's result or, if it is a string, the message of the rule that
  // fails. " GB " comes back as "GB", because the birthplace is trimmed, whereas " US" counts as
  // an unknown country.
  test.each<[string, BasicInfoFormVO, BasicInfoFormVO | string]>([
    ["is China without a record", {}, { taxesType: "1", taxesName: "中国居民税收身份" }],
    [
      "is found by its name",
      { ...abroad, taxesName: names["2"], birthCountry: " GB ", taxesInfoId: "7" },
      { ...abroad, taxesType: "2", taxesName: names["2"], taxesInfoId: "7" },
    ],
    [
      "is found by its type, as in a draft",
      { ...abroad, taxesType: "3" },
      { ...abroad, taxesType: "3", taxesName: names["3"], taxesInfoId: "" },
    ],
    ["needs a known country", { ...abroad, taxesType: "2", taxesPlace: " US" }, "税收居民国(地区)不能为空"],
    ["needs a birthplace", { ...abroad, taxesType: "3", birthCountry: "" }, "税收居民国(地区)详细地址不能为空"],
    ["needs a tax number", { ...abroad, taxesType: "3", taxesNo: "" }, "税收居民国(地区)纳税识别号不能为空"],
  ])("%s", async (_, record, expected) => {
    const { page, result } = openPage();
    const state = new TaxResidencyFormPageState(page, record);
    state.submit();
    // Without a failed rule there is no message, and the page's result is compared instead.
    expect(state.check.toMend?.[2] ?? (await result())).toEqual(expected);
  });
});

test("a bad credit record needs a description", async () => {
  const { page, result } = openPage();
  const state = new CreditRecordFormPageState(page, { badCreditRecord: true, creditRecord: "信用卡逾期" });
  expect(state.description.text).toBe("信用卡逾期");
  // Blanks alone don't count as a description.
  state.description.setText("  ");
  state.submit();
  expect(state.check.toMend?.[2]).toBe("请输入具体诚信问题");
  // The failed check doesn't hold the user up, because `submit` skips the rules for a good record.
  // The result has the fixed text instead of the description.
  state.choose(false);
  state.submit();
  expect(await result()).toEqual({ badCreditRecord: false, creditRecord: "诚信记录良好" });
});

// The rejected addresses end in a part of one letter or of five, or have two dots in a row.
test.each([
  ["a-b.c_d@mail-1.example.com", true],
  ["ab@example.c", false],
  ["ab@example.store", false],
  ["a..b@example.com", false],
])("whether the new e-mail address %s is accepted: %s", (address, isSaved) => {
  const { page } = openPage();
  const onSaved = vi.fn();
  const state = new BindEmailPageState(page, { currentEmail: address, password: "246810", onSaved });
  // Saving the address just as it was passed in does nothing, even if it is valid.
  state.save();
  expect(onSaved).not.toHaveBeenCalled();
  // Typing one more letter and removing it again leaves the same text, but now the user has edited
  // it. The second `save` therefore depends only on whether the address is valid.
  state.email.edit(`${address}m`);
  state.email.edit(address);
  state.save();
  expect(onSaved.mock.calls).toEqual(isSaved ? [[address, "246810"]] : []);
});

describe("the contact address", () => {
  const world = worldAt(location.origin);
  const huangpu = { province: "310000", city: "310100", area: "310101", street: "滨江大道88号2单元301室" };

  // Starts each test from a reset world with a new login, whose token is stored before a state
  // sends its first request.
  beforeEach(async () => {
    await world.reset();
    await transferData.init();
    const user = await UserCenterApi.login("13800000002", "123456", "sms");
    sessionStore.setToken(user.accessToken ?? "");
  });

  function open(args?: typeof huangpu) {
    const { page, result } = openPage();
    const state = new PersonalUpdateAddressPageState(page, args);
    // No component is involved here, so the test itself has to start the loading.
    state.start();
    return { state, result };
  }

  test("is passed in by codes and returned with the names", async () => {
    const { state, result } = open(huangpu);
    // The name appears when the areas have been loaded. Before that, `save` would return without
    // closing the page.
    await vi.waitFor(() => expect(state.areaName).toBe("上海市 市辖区 黄浦区"));
    state.save();
    expect(await result()).toEqual({
      province: "上海市",
      city: "市辖区",
      area: "黄浦区",
      provinceCode: "310000",
      cityCode: "310100",
      areaCode: "310101",
      address: huangpu.street,
    });
  });

  // `undefined` means that the street is accepted. The second street has eight characters as
  // typed, but one of them is a blank.
  test.each([
    ["8号楼二单元三零一室", "详细地址首字母应为汉字!"],
    ["人民路一号 12", "证件地址长度不能小于8位"],
    ["人民路 一段 一号", undefined],
  ])("with the street %s shows the message: %s", async (street, message) => {
    const { state } = open(huangpu);
    // Until the area is known, `save` returns before it checks the rules. Without this wait, the
    // accepted street would pass the test unchecked.
    await vi.waitFor(() => expect(state.canSave).toBe(true));
    state.street.setText(street);
    state.save();
    expect(state.check.toMend?.[2]).toBe(message);
  });

  test("loads the areas again when the user wants to choose one", async () => {
    // One dropped request is for `start` and one for the first `chooseArea`, so the second
    // `chooseArea` gets its answer.
    await world.reply({ path: "/user/areaInfo", drop: true, times: 2 });
    const { state } = open();
    await state.chooseArea();
    expect(dialogText()).toContain("网络异常");
    pressInDialog("我知道了");
    await state.chooseArea();
    pressInDialog("取消");
    await state.chooseArea();
    // Cancelling the picker has chosen nothing, and the street is empty as well.
    expect(state.canSave).toBe(false);
    expect(dialogText()).toContain("选择地区");
    pressInDialog("确定");
    // Without an initial area, the picker stands on the first row of each column, and confirming
    // takes those.
    expect(state.areaName).toBe("北京市 市辖区 东城区");
  });

  test("offers the areas after a captcha", async () => {
    // Replaces two replies, because `start` asks for the areas before `chooseArea` does.
    await world.reply({ path: "/user/areaInfo", times: 2, body: { code: "A0302", msg: "请完成人机验证" } });
    const { state } = open();
    // Not awaited, because the captcha has to be passed while the request is still under way.
    state.chooseArea();
    await passCaptcha();
    await vi.waitFor(() => expect(dialogText()).toContain("选择地区"));
  });
});
