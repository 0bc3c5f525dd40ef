import { expect, test } from "vitest";
import { parseDecimal, sum } from "./decimal";

test.each([
  ["1,234,567.50", "1234567.50"],
  ["-0.05", "-0.05"],
  ["+3", "3.00"],
  [" .5", "0.50"],
  ["12.", "12.00"],
  ["1,5", undefined],
  ["1,2345", undefined],
  ["1.2.3", undefined],
  [".", undefined],
  ["--", undefined],
  ["", undefined],
  [undefined, undefined],
])("reads %j as %j", (text, expected) => {
  expect(parseDecimal(text)?.toFixed(2)).toBe(expected);
});

test("sums are exact where binary floating point is not", () => {
  expect(sum([0.1, 0.2, "9999999999999.99"]).toFixed(2)).toBe("10000000000000.29");
});
