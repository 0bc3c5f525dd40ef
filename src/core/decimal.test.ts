import { describe, expect, test } from "vitest";
import { Decimal, doubleText, sum } from "./decimal";

test.each([
  ["1,234,567.50", "1234567.50"],
  ["-0.05", "-0.05"],
  ["+3", "3.00"],
  [".5", "0.50"],
  ["12.", "12.00"],
  ["1,5", undefined],
  ["1.2.3", undefined],
  [".", undefined],
  ["--", undefined],
  ["", undefined],
  [undefined, undefined],
])("reads %j as %j", (text, expected) => {
  expect(Decimal.parse(text)?.toFixed(2)).toBe(expected);
});

describe("arithmetic is exact", () => {
  test("where binary floating point is not", () => {
    expect(sum([0.1, 0.2]).equals(0.3)).toBe(true);
    expect(Decimal.of(1.1).times(3).toNumber()).toBe(3.3);
    expect(Decimal.of(100.25).minus(100.05).compare(0.2)).toBe(0);
    expect(Decimal.of(9_999_999_999_999.99).plus(0.01).toFixed(2)).toBe("10000000000000.00");
  });

  test("for numbers written with an exponent", () => {
    expect(Decimal.of(1e-7).plus(1e21).toFixed(7)).toBe("1000000000000000000000.0000001");
  });

  test("and orders amounts of any length", () => {
    expect(Decimal.of(0.3).isAbove(0.29999)).toBe(true);
    expect(Decimal.of(-2).isBelow(-1.5)).toBe(true);
    expect(Decimal.of(1).isBelow(1)).toBe(false);
  });
});

test.each([
  [1.005, 2, "1.01"],
  [-1.005, 2, "-1.01"],
  [-0.004, 2, "0.00"],
  [2.5, 0, "3"],
  [7, 2, "7.00"],
])("rounds %d to %d decimals: %s", (value, decimals, expected) => {
  expect(Decimal.of(value).toFixed(decimals)).toBe(expected);
});

test.each([
  [5, "5.0"],
  [0, "0.0"],
  [1234.5, "1234.5"],
  [-3, "-3.0"],
])("writes the real %d as %s", (value, expected) => {
  expect(doubleText(value)).toBe(expected);
});
