import { beforeEach, describe, expect, test, vi } from "vitest";
import type { BasicInfoVO } from "@/api/user/basicInfo";
import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { investorAtHome } from "../../../../../tests/investor";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../../tests/screen";
import { success, worldAt } from "../../../../../tests/world";
import { copyOf, informationGroups } from "./informationRows";
import { PersonalUserInformationPageState } from "./PersonalUserInformationPageState";
import { TradePasswordCheckPageState } from "./TradePasswordCheckPageState";

const world = worldAt(location.origin);

beforeEach(async () => {
  await investorAtHome(world);
  await memberApi.getMemberInfo();
});

const rowsOf = (info: BasicInfoVO) => informationGroups(info, "13800000001").flatMap(({ rows }) => rows);

test.each<[label: string, value: string, info: BasicInfoVO]>([
  ["性别", "暂未填写", {}],
  ["性别", "女", { gender: "0" }],
  ["国籍（地区）", "其他地区", { nationality: "HK" }],
  ["证件号码", "900***********0038", { certificateNo: "900101198806120038" }],
  ["证件号码", "暂未填写", {}],
  ["证件号码", "***********", { certificateNo: "A12345" }],
  ["实名认证手机号", "138****0001", { mobile: "13800000001" }],
  ["职业", "军人", { vocationCode: "V32" }],
  ["职业", "暂未填写", { vocationCode: "V99" }],
  ["联系地址(经常居住地)", "上海市", { contactAddress: "上海市" }],
  ["联系地址(经常居住地)", "上海市*****", { contactAddress: "上海市黄" }],
  ["是否存在不良诚信记录", "暂未填写", {}],
  ["是否存在不良诚信记录", "否", { badCreditRecord: false, creditRecord: "诚信记录良好" }],
  ["是否存在不良诚信记录", "逾期", { badCreditRecord: true, creditRecord: "逾期" }],
  ["账户控制人", "暂未填写", {}],
  ["账户控制人", "本人", { actualCtrlSelf: true, actualCtrlName: "林青山" }],
  ["账户受益人", "暂未填写", { beneficiarySelf: true }],
  ["账户受益人", "本人", { beneficiaryName: "林青山" }],
  ["账户受益人", "李四", { beneficiarySelf: false, beneficiaryName: "李四" }],
  ["税收居民身份", "其他身份", { taxesType: "9" }],
  ["投资者类型", "普通投资者", {}],
])("the row %s shows %s", (label, value, info) => {
  expect(rowsOf(info).find((row) => row.label === label)?.value).toBe(value);
});

test("the copied text contains the full values", () => {
  const info = { custName: "林青山", certificateNo: "900101198806120038", mobile: "13900000001", email: "a@b.cn" };
  const text = copyOf(informationGroups(info, "13800000001"));
  expect(text).toMatch(/^姓名: 林青山 \n基金账号: 暂未填写 \n/);
  expect(text).toContain("证件号码: 900101198806120038 \n证件有效期: 暂未填写 \n");
  expect(text).toContain("实名认证手机号: 13900000001\n注册手机号: 13800000001\n职业: ");
  expect(text).toMatch(/绑定邮箱: a@b\.cn $/);
});

describe("the page with the user's data", () => {
  async function openInformation() {
    pageStack.push("PersonalUserInformationPage", undefined);
    const state = new PersonalUserInformationPageState();
    await state.info.load();
    const edit = (label: string) => {
      const row = state.groups.flatMap(({ rows }) => rows).find((candidate) => candidate.label === label);
      if (row) state.edit(row);
    };
    return { state, edit };
  }

  const sent = async () => (await world.requests("/user/updateBasicInfo")).map(({ body }) => body);

  test.each([
    [
      "是否存在不良诚信记录",
      { badCreditRecord: false, creditRecord: "诚信记录良好" },
      { creditRecord: "否", badCreditRecord: false },
    ],
    ["税收居民身份", { taxesType: "1", taxesName: "中国居民税收身份" }, { taxesType: "1" }],
    [
      "联系地址(经常居住地)",
      {
        province: "上海市",
        city: "市辖区",
        area: "徐汇区",
        address: "江边路6号",
        provinceCode: "1",
        cityCode: "2",
        areaCode: "3",
      },
      { contactAddress: "上海市徐汇区江边路6号", province: "1", city: "2", county: "3", street: "江边路6号" },
    ],
  ])("saves the result of the form for %s", async (label, form, body) => {
    const { edit } = await openInformation();
    edit(label);
    pageStack.top?.close(form);
    await vi.waitFor(() => expect(toastText()).toBe("信息更新成功"));
    expect(await sent()).toEqual([body]);
  });

  test("saves nothing if the user leaves a form", async () => {
    const { edit } = await openInformation();
    edit("账户受益人");
    expect(openPages().at(-1)).toBe("BeneficiaryFormPage");
    pageStack.top?.close();
    await new Promise((resolve) => setTimeout(resolve));
    expect(await sent()).toEqual([]);
  });

  test("shows the old value until the new one is saved, and offers a rejected value for another attempt", async () => {
    const { state, edit } = await openInformation();
    await world.reply({ path: "/user/updateBasicInfo", body: { code: "E1", msg: "系统繁忙" } });
    const typed = { badCreditRecord: true, creditRecord: "逾期" };
    edit("是否存在不良诚信记录");
    pageStack.top?.close(typed);
    await vi.waitFor(() => expect(dialogText()).toContain("系统繁忙"));
    expect(state.info.value?.badCreditRecord).toBe(false);
    pressInDialog("我知道了");
    edit("是否存在不良诚信记录");
    expect(pageStack.top?.args).toEqual(typed);
    await world.reply({ path: "/user/updateBasicInfo", dropReply: true });
    pageStack.top?.close(typed);
    await vi.waitFor(() => expect(state.info.value?.creditRecord).toBe("逾期"));
  });

  test("offers a rejected contact address for another attempt, with its region", async () => {
    const { edit } = await openInformation();
    await world.reply({ path: "/user/updateBasicInfo", body: { code: "E1", msg: "系统繁忙" } });
    edit("联系地址(经常居住地)");
    const areas = { province: "上海市", city: "市辖区", area: "徐汇区" };
    const codes = { provinceCode: "310000", cityCode: "310100", areaCode: "310104" };
    pageStack.top?.close({ ...areas, ...codes, address: "江边路6号" });
    await vi.waitFor(() => expect(dialogText()).toContain("系统繁忙"));
    pressInDialog("我知道了");
    edit("联系地址(经常居住地)");
    expect(pageStack.top?.args).toEqual({ province: "310000", city: "310100", area: "310104", street: "江边路6号" });
  });

  test("offers a rejected e-mail address for another attempt", async () => {
    const { edit } = await openInformation();
    await world.reply({ path: "/user/updateBasicInfo", body: { code: "E1", msg: "系统繁忙" } });
    edit("绑定邮箱");
    const check = pageStack.top?.args as PageArguments<"TradePasswordCheckPage"> | undefined;
    check?.onSaved?.("new@example.com", "246810");
    pageStack.top?.close();
    await vi.waitFor(() => expect(dialogText()).toContain("系统繁忙"));
    pressInDialog("我知道了");
    edit("绑定邮箱");
    expect(pageStack.top?.args).toMatchObject({ currentEmail: "new@example.com", isUnsaved: true });
  });

  test("opens no form if the ID number is missing", async () => {
    await world.reply({ path: "/user/getBasicInfo", body: success({ custName: "林青山" }) });
    const { edit } = await openInformation();
    edit("账户控制人");
    expect([openPages().at(-1), toastText()]).toEqual(["PersonalUserInformationPage", "系统异常请稍后重试"]);
  });

  test("hides all values after the session has expired, until the user logs in again", async () => {
    const { state, edit } = await openInformation();
    const shown = () => copyOf(state.groups).includes("900101198806120038");
    sessionStore.clear();
    expect([shown(), state.isWaiting]).toEqual([false, true]);
    await state.copy();
    edit("账户受益人");
    expect([openPages(), toastText()]).toEqual([
      ["HomePage", "PersonalUserInformationPage", "UserPasswordLogonPage"],
      "",
    ]);
    sessionStore.setToken("one");
    expect([shown(), state.isWaiting]).toEqual([true, false]);
  });
});

describe("the check of the trade password before a new e-mail address", () => {
  function openCheck(password: string) {
    pageStack.push("TradePasswordCheckPage", undefined);
    const state = new TradePasswordCheckPageState({ currentEmail: "a@b.cn" });
    state.password.setText(password);
    return state;
  }

  test.each([
    ["", "交易密码不能为空"],
    ["24681", "输入的交易密码不完整"],
  ])("doesn't send the password '%s'", async (password, message) => {
    await openCheck(password).verify();
    expect(toastText()).toBe(message);
    expect(await world.requests("/user/passwd/verifyTradePasswd")).toEqual([]);
  });

  test("is replaced by the page for the address", async () => {
    const state = openCheck("246810");
    await Promise.all([state.verify(), state.verify()]);
    expect(openPages()).toEqual(["HomePage", "BindEmailPage"]);
    expect(pageStack.top?.args).toMatchObject({ currentEmail: "a@b.cn", password: "246810" });
    expect(await world.requests("/user/passwd/verifyTradePasswd")).toHaveLength(1);
  });
});
