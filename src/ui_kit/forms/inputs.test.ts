import { beforeEach, describe, expect, test, vi } from "vitest";
import { showToast } from "../dialog/toast";
import {
  addressField,
  amountField,
  certificateField,
  codeField,
  digitsField,
  emailField,
  mobileField,
  passwordField,
  smsCodeField,
} from "./fields";
import { InputField } from "./InputField";
import { InputRules } from "./InputRules";
import { groupCharacters } from "./inputFilters";

const toast = vi.mocked(showToast);
vi.mock("../dialog/toast");
beforeEach(() => toast.mockReset());

describe("an amount", () => {
  test.each([
    ["", ".5", ".5"],
    ["0.5", "", ""],
    ["200.0", "00.0", "00.0"],
    ["12.00", "12.000", "12.00"],
    ["12.34", "1.2.34", "12.34"],
    ["12", "12x", "12"],
    ["100", "100,", "100."],
    ["100", "100。", "100."],
    ["100.", "100,5", "100.5"],
    ["1000", "1,000", "1000"],
    ["", "１２３．５", "123.5"],
    ["", "￥1,000,000.50 元", "1000000.50"],
    ["", "1.000,50", "1000.50"],
    ["5", "100,50", "100.50"],
    ["5", "10,000", "10000"],
    // Pasted in place of the old amount.
    ["1.00", "1,234.56", "1234.56"],
    ["12.5", "12,000", "12000"],
  ])("%s, edited to %s, becomes %s", (before, after, kept) => {
    const field = amountField({ text: before });
    expect(field.edit(after)).toBe(kept);
    expect(field.text).toBe(kept);
    expect(toast).not.toHaveBeenCalled();
  });

  test.each([
    ["7", "1.000"],
    ["7", "1.000,5"],
    ["7", "0,123"],
    ["7", "1.5万"],
    ["7", "-100"],
    ["7", "1000-2000"],
    ["7", "12345678901"],
    // Not read as 1000, because the comma may be the decimal point of "1.00", which the phone still shows as a comma.
    ["1.00", "1,000"],
    // The field has rejected the 6, but the phone still shows it when the user types the comma.
    ["5.54", "5.546,"],
    // The field has rejected the "。", but the phone still shows it when the user types the comma.
    ["1256", "1。256,"],
  ])("%s stays when the user enters %s, and a message says why", (before, pasted) => {
    const field = amountField({ text: before });
    expect(field.edit(pasted)).toBe(before);
    expect(toast).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ["a card number is grouped", digitsField({ groupSize: 4, maxLength: 23 }), "622202020011", "6222 0202 0011"],
  ["blanks don't count towards the length of a number", digitsField({ maxLength: 11 }), "138 0013 8000", "13800138000"],
  ["China's country code is removed from a mobile number", mobileField(), "+86 138 0013 8000", "13800138000"],
  ["China's country code is also removed if it begins with zeros", mobileField(), "0086-13800138000", "13800138000"],
  ["a mobile number of another country is rejected", mobileField(), "+1 (415) 555-0123", ""],
  [
    "blanks and hyphens are removed from the number of an ID document",
    certificateField({ maxLength: 18 }),
    "９00101-19960318 004x",
    "90010119960318004X",
  ],
  ["only the code of a pasted SMS is kept", smsCodeField(), "【橙舟】验证码654321，5分钟内有效，客服95588", "654321"],
  ["the blank that a keyboard adds to an e-mail address is removed", emailField(), "wang@x.com ", "wang@x.com"],
  ["full-width digits in a password become ordinary ones", passwordField(), "abc １２3", "abc 123"],
  ["invisible characters at the ends of a name are removed", new InputField(), "\u200B 欧阳 娜娜\u3000\n", "欧阳 娜娜"],
])("%s", (_, field, typed, text) => {
  field.edit(typed);
  expect(field.text).toBe(text);
});

describe("a text beyond the limit", () => {
  test("is rejected as a whole, and a message says why", () => {
    const field = new InputField({ maxLength: 5, text: "甲乙" });
    expect(field.edit("甲丙丁😀戊己乙")).toBe("甲乙");
    expect(toast).toHaveBeenCalledWith("最多可输入5个字符");
    expect(field.edit("丙丁😀戊己")).toBe("丙丁😀戊己");
  });

  test.each([
    [digitsField({ maxLength: 11, text: "13800138000" }), "139800138000"],
    [new InputField({ maxLength: 5, text: "1号楼b座" }), "1号楼b座西"],
  ])("is rejected without a message after a single key", (field, typed) => {
    const before = field.text;
    expect(field.edit(typed)).toBe(before);
    expect(toast).not.toHaveBeenCalled();
  });

  test("is accepted if only the blank after the last word is too much", () => {
    const field = new InputField({ maxLength: 6, text: "Li We" });
    expect(field.edit("Li Wei ")).toBe("Li Wei ");
    expect(field.text).toBe("Li Wei");
  });

  test("can be corrected if the app itself has set it", () => {
    const field = new InputField({ maxLength: 3, text: "甲乙丙丁戊" });
    for (const text of ["甲乙丙丁", "甲乙丙丁己"]) expect(field.edit(text)).toBe(text);
    expect(field.edit("甲乙丙丁己庚")).toBe("甲乙丙丁己");
  });
});

test.each([
  ["a browser's", "张san feng", true],
  ["an iPhone's", "张san\u2006feng", undefined],
  ["in a full field a phone's", "张san", undefined],
])("%s input method can compose any text, and only its result is checked", (_, composed, isComposing) => {
  const onEdit = vi.fn();
  const field = new InputField({ maxLength: 3, text: "张", onEdit });
  expect(field.edit(composed, isComposing)).toBe(composed);
  expect(onEdit).not.toHaveBeenCalled();
  field.edit("张三丰");
  expect(onEdit.mock.calls).toEqual([["张三丰"]]);
  expect(toast).not.toHaveBeenCalled();
  field.edit("张三丰a", true);
  field.focusChanged(false);
  expect(field.typed).toBe("张三丰");
  expect(toast).toHaveBeenCalledTimes(1);
});

test("letters that may still become Chinese characters can exceed the limit only if there is room for a character", () => {
  const full = new InputField({ maxLength: 6, text: "西湖区文三路" });
  expect(full.edit("西湖区文三路w")).toBe("西湖区文三路");
  const field = new InputField({ maxLength: 6, text: "西湖区文" });
  // The input method converts one syllable after the other.
  for (const typed of ["西湖区文s", "西湖区文sanlu", "西湖区文三lu", "西湖区文三路"])
    expect(field.edit(typed)).toBe(typed);
  // The letters take the place of a selected character.
  for (const typed of ["西湖区l三路", "西湖区lu三路", "西湖区路三路"]) expect(field.edit(typed)).toBe(typed);
});

test("letters stay if the user replaces them by a text that is too long", () => {
  const field = new InputField({ maxLength: 6 });
  for (const typed of ["t", "to", "tom"]) field.edit(typed);
  expect(field.edit("西湖区文三路一号")).toBe("tom");
});

test.each([
  [16, ["我的ETFlianjiejijindingtou", "我的ETF联接jijindingtou", "我的ETF联接基金dingtou", "我的ETF联接基金定投"]],
  [6, [" 张 csanfeng", " 张 c三丰", " 张 c三丰wen", " 张 c三丰文"]],
  [6, ["小明hahahaha", "小明哈哈haha", "小明哈哈哈哈"]],
])("within a limit of %i, a phone's user can convert letters one after the other: %j", (maxLength, steps) => {
  const field = new InputField({ maxLength });
  for (const step of steps) {
    // A phone reports each typed letter, but the conversion of several letters as one edit.
    const { length } = field.typed;
    if (step.startsWith(field.typed)) for (let end = length; end < step.length; end++) field.edit(step.slice(0, end));
    expect(field.edit(step)).toBe(step);
  }
  expect(field.text).toBe(steps.at(-1)?.trim());
  expect(toast).not.toHaveBeenCalled();
});

test("letters beyond the limit disappear when the user leaves the input or presses the form's button", () => {
  const field = new InputField({ maxLength: 5, text: "1号楼" });
  for (const leave of [() => field.settle(), () => field.focusChanged(false)]) {
    for (const typed of ["1号楼w", "1号楼we", "1号楼wen"]) expect(field.edit(typed)).toBe(typed);
    expect([field.text, field.typed]).toEqual(["1号楼we", "1号楼wen"]);
    leave();
    expect([field.text, field.typed]).toEqual(["1号楼we", "1号楼we"]);
    expect(toast.mock.calls).toEqual([["最多可输入5个字符"]]);
    toast.mockClear();
  }
});

test("letters that an iPhone's user doesn't convert are joined", () => {
  const field = new InputField();
  for (const typed of ["li", "li\u2006w", "li\u2006wei"]) field.edit(typed);
  expect(field.settle()).toBe(true);
  expect([field.text, field.typed]).toEqual(["liwei", "liwei"]);
});

test("the groups of a card number stay as they are while the user corrects its middle", () => {
  const field = digitsField({ groupSize: 4, maxLength: 23, text: "6222 0202 0011 2233 445" });
  for (const text of ["62220202 0011 2233 445", "6220202 0011 2233 445", "62270202 0011 2233 445"])
    expect(field.edit(text)).toBe(text);
  expect(field.edit("622780202 0011 2233 445")).toBe("62270202 0011 2233 445");
  expect(field.text).toBe("6227 0202 0011 2233 445");
  field.focusChanged(false);
  expect(field.typed).toBe("6227 0202 0011 2233 445");
});

test("pasting an SMS over its own code causes no message", () => {
  const field = smsCodeField();
  for (const text of ["654321", "【橙舟】验证码654321，5分钟内有效"]) expect(field.edit(text)).toBe("654321");
  expect(toast).not.toHaveBeenCalled();
});

test("each time a code is complete, the keyboard closes and the page gets the code", () => {
  const onCompleted = vi.fn();
  const field = codeField({ length: 4, onCompleted });
  const blur = vi.fn();
  field.connect({ focus: () => {}, blur });
  for (const text of ["12a4", "124x", "124", "124X"]) field.edit(text);
  expect(onCompleted.mock.calls).toEqual([["124x"], ["124X"]]);
  expect(blur).toHaveBeenCalledTimes(2);
});

test("an address rejects characters that the back-end can't store, unless they were there before", () => {
  const field = addressField({ text: "西湖区𣲗路1号", maxLength: 40 });
  expect(field.edit("\u202A浙江省 西湖区\t𣲗路（2）号\u202C")).toBe("浙江省 西湖区𣲗路（2）号");
  expect(toast).not.toHaveBeenCalled();
  expect(field.edit("万科城Ⅱ期③栋③单元😀")).toBe("浙江省 西湖区𣲗路（2）号");
  expect(field.edit("浙江省 西湖区𣲗路（2）号③")).toBe("浙江省 西湖区𣲗路（2）号");
  expect(toast.mock.calls).toEqual([["不支持输入“Ⅱ③😀”"], ["不支持输入“③”"]]);
});

test.each(["+8613800138000", "008613800138000"])("%s can be typed by hand as a mobile number", (number) => {
  const field = mobileField();
  for (const digit of number) field.edit(field.typed + digit);
  expect(field.text).toBe("13800138000");
});

test("an 86 within a mobile number stays when the digits before it are deleted", () => {
  const field = mobileField({ text: "13086138000" });
  for (const typed of ["86138000", "186138000", "15886138000"]) expect(field.edit(typed)).toBe(typed);
});

test.each([
  ["", 4, ""],
  ["1234", 4, "1234"],
  ["12 34", 0, "12 34"],
  ["12345678", 4, "1234 5678"],
  ["1234 5678 9", 4, "1234 5678 9"],
  ["1234", 1, "12 3 4"],
])("%s in groups of %i is %s", (text, size, grouped) => {
  expect(groupCharacters(text, size)).toBe(grouped);
});

test.each([
  ["13800138000", true],
  ["12800138000", false],
  ["1380013800", false],
  ["138001380000", false],
  ["138 0013800", false],
  ["13800138000\n", false],
])("whether %j is a mobile number of mainland China: %s", (text, isValid) => {
  expect(InputRules.isMainlandMobile(text)).toBe(isValid);
});

test.each([
  [InputRules.stripWhitespace, "6222 0202 0011 ", "622202020011"],
  [InputRules.stripWhitespace, "  138", "138"],
  [InputRules.stripWhitespace, "138  ", "138 "],
  [InputRules.stripWhitespace, "人民路 一段", "人民路 一段"],
  [InputRules.maskMiddle, "13800138000", "138****8000"],
  [InputRules.maskMiddle, "110101199003071234", "110****1234"],
  [InputRules.maskMiddle, undefined, ""],
  [InputRules.maskMiddle, "12345", "****"],
  [InputRules.groupIdNumber, "110101199003071234", "110101 19900307 1234"],
])("%o makes %j into %j", (rule, text, result) => {
  expect((rule as (text: string | undefined) => string)(text)).toBe(result);
});
