import { expect, test } from "vitest";
import {
  amountUnitLabel,
  formatDecimal,
  formatNumber,
  formatSigned,
  formatTenThousands,
  groupThousands,
  roundTo,
} from "./numbers";
import { riseFallColor, signColor } from "./riseFall";
import { TextFormat } from "./TextFormat";

const RED = "#EF3C34";
const GREEN = "#1DB270";
const GREY = "#999999";

test.each([
  [undefined, {}, "0.00"],
  [undefined, { whenMissing: "--", percent: true, plus: true }, "--"],
  [0, { plus: true }, "0.00"],
  [1.5, { plus: true, percent: true }, "+1.50%"],
  [-1.5, { plus: true, percent: true }, "-1.50%"],
  [2.3456, { pattern: "0.000" }, "2.346"],
  [0.001, { plus: true, percent: true }, "0.00%"],
  [-0.001, { plus: true, percent: true }, "0.00%"],
] as const)("formatSigned(%j, %j) is %s", (value, options, expected) => {
  expect(formatSigned(value, options)).toBe(expected);
});

test.each([
  [undefined, { signedPercent: true }, "--"],
  [1.234, { signedPercent: true }, "+1.23%"],
  [0.001, { signedPercent: true }, "0.00%"],
  [-0.001, { signedPercent: true }, "0.00%"],
  [2.34567, { signedPercent: true, decimals: 4, pattern: "0.000" }, "+2.346%"],
  [1.23456, { decimals: 4 }, "1.2346"],
  [3, {}, "3.00"],
] as const)("formatDecimal(%j, %j) is %s", (value, options, expected) => {
  expect(formatDecimal(value, options)).toBe(expected);
});

test("rounds to the nearest number, and a half away from zero", () => {
  expect([roundTo(2.5, 0), roundTo(-0.125, 2), roundTo(12345 / 10_000, 2)]).toEqual([3, -0.13, 1.23]);
});

test.each([
  ["", ""],
  ["999", ""],
  ["1000", "千"],
  ["99,999", "万"],
  ["100000", "十万"],
  ["1000000", "百万"],
  ["10000000", "千万"],
  ["100000000", "亿"],
  ["1000000000", "亿"],
  ["1000000001", "十亿"],
  [".", ""],
])("the unit of %j is %j", (typed, expected) => {
  expect(amountUnitLabel(typed)).toBe(expected);
});

test("writes amounts", () => {
  expect([undefined, 0, 12345].map((value) => formatTenThousands(value))).toEqual(["0", "0", "1.2"]);
  expect(formatTenThousands(12345, { twoDecimals: true })).toBe("1.23");
  expect(formatNumber(-1234567.891, "#,##0.00")).toBe("-1,234,567.89");
  expect(["123", "1234", "-123456.78901"].map(groupThousands)).toEqual(["123", "1,234", "-123,456.78901"]);
  expect([0.5, 123456, 1234567.891].map(TextFormat.thousands)).toEqual(["0.5", "123,456.0", "1,234,567.891"]);
  expect(TextFormat.maskPhone("13812345678")).toBe("138****5678");
});

test.each([
  ["+0.00%", RED],
  ["0.5", RED],
  ["1,234.50", RED],
  ["-0.12%", GREEN],
  ["2026-01-05", GREEN],
  ["--", "#222222"],
  ["1.23%", "#222222"],
  ["0.00", "#222222"],
  ["", GREY],
  [undefined, GREY],
])("the colour of %j is %s", (text, expected) => {
  expect(riseFallColor(text, "#222222")).toBe(expected);
});

test("colours a number by its sign", () => {
  expect([0.01, -0.01, 0, undefined].map((value) => signColor(value))).toEqual([RED, GREEN, "#ADADAD", "#ADADAD"]);
});

test.each([
  [20, "岚石稳健养老目标一年持有期混合(FOF)A", "岚石稳健养老目标一年持有期混合(FOF)A"],
  [15, "岚石稳健养老目标一年持有期混合(FOF)A", "岚石稳健养老目标一年…(FOF)A"],
  [15, "岚石中证港股通互联网指数发起式(QDII-LOF)C", "岚石中证港股通…(QDII-LOF)C"],
  [8, "岚石创新成长价值混合C", "岚石创新成长…C"],
  [6, "岚石创新成长价值混合", "岚石创新成…"],
])("within the width of %i characters, %s becomes %s", (room, name, expected) => {
  expect(TextFormat.fundWithin(room, name)).toBe(expected);
});
