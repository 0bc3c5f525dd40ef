import { describe, expect, test, vi } from "vitest";
import { amountField, certificateField, codeField, digitsField, mobileField } from "./fields";
import { InputField } from "./InputField";
import { InputRules } from "./InputRules";
import { addressInputFilter, groupCharacters } from "./inputFilters";

/** Where "|" stands for the caret. */
function edit(field: InputField, marked: string): string {
  const caret = marked.indexOf("|");
  const kept = field.edit({ text: marked.replace("|", ""), caret });
  return `${kept.text.slice(0, kept.caret)}|${kept.text.slice(kept.caret)}`;
}

describe("an amount", () => {
  test.each([
    ["", ".|", "|"],
    ["", "0.5|", "0.5|"],
    ["12.34", "12.345|", "12.34|"],
    ["12.34", "12.3|54", "12.|34"],
    ["12.34", "1.|2.34", "1|2.34"],
    ["1", "1.234|", "1|"],
    ["1", "1.2345|", "1|"],
    ["", "1,234.5|", "1234.5|"],
    ["1", "1元|", "1|"],
    ["1234567890", "129|34567890", "12|34567890"],
    ["0.5", "|.5", "0|.5"],
    ["0.5", "|", "|"],
  ])("%s, edited to %s, becomes %s", (before, after, kept) => {
    const field = amountField({ text: before });
    expect(edit(field, after)).toBe(kept);
    expect(field.text).toBe(kept.replace("|", ""));
  });
});

test.each([
  [
    "a card number is grouped, with the caret at the end",
    { groupSize: 4, maxLength: 23 },
    "62220|2020011",
    "6222 0202 0011|",
  ],
  ["a pasted mobile loses its blanks before it is measured", { maxLength: 11 }, "138 0013 8000|", "13800138000|"],
  ["of a text that is too long the beginning stays", { maxLength: 6 }, "1234567|", "123456|"],
])("%s", (_, options, typed, kept) => {
  expect(edit(digitsField(options), typed)).toBe(kept);
});

test("a full text takes no more, wherever it is typed", () => {
  const field = digitsField({ maxLength: 11, text: "13800138000" });
  expect(edit(field, "139|800138000")).toBe("13800138000|");
});

test.each(["+86 138 0013 8000|", "0086-13800138000|", "138 0013 8000|"])(
  "%s is filled in as a mobile number",
  (text) => {
    expect(edit(mobileField(), text)).toBe("13800138000|");
  },
);

test("a certificate number may be pasted in groups", () => {
  expect(edit(certificateField({ maxLength: 18 }), "900101 19960318 004X|")).toBe("90010119960318004X|");
});

test("what fits is put in, and what follows the caret stays", () => {
  const field = new InputField({ maxLength: 5, text: "甲乙" });
  expect(edit(field, "甲丙丁😀戊|乙")).toBe("甲丙丁😀|乙");
});

test.each([
  ["a browser's", "张san feng", true],
  ["an iPhone's", "张san\u2006feng", undefined],
])("%s input method composes in peace, and its result is filtered", (_, composed, isComposing) => {
  const onEdit = vi.fn();
  const field = new InputField({ maxLength: 3, text: "张", onEdit });
  field.edit({ text: composed, caret: 9 }, isComposing);
  expect(field.text).toBe(composed);
  expect(onEdit).not.toHaveBeenCalled();
  expect(edit(field, "张三丰先生|")).toBe("张三丰|");
  expect(onEdit.mock.calls).toEqual([["张三丰"]]);
});

test("a filled code closes the keyboard and is handed on, each time anew", () => {
  const onCompleted = vi.fn();
  const field = codeField({ length: 4, onCompleted });
  const blur = vi.fn();
  field.connect({ focus: () => {}, blur });
  edit(field, "12a4|");
  expect(field.text).toBe("124");
  edit(field, "124x|");
  edit(field, "124|");
  edit(field, "124X|");
  expect(onCompleted.mock.calls).toEqual([["124x"], ["124X"]]);
  expect(blur).toHaveBeenCalledTimes(2);
});

test("an address keeps Chinese and full-width characters and loses emoji", () => {
  const text = "浙江省 杭州市（西湖区）1号😀\n";
  expect(addressInputFilter({ text, caret: text.length }, "").text).toBe("浙江省 杭州市（西湖区）1号\n");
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
])("%j as a mainland mobile: %s", (text, isValid) => {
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
