import { expect, test } from "vitest";
import { doubleText } from "./text";

test.each([
  [5, "5.0"],
  [0, "0.0"],
  [1234.5, "1234.5"],
  [-3, "-3.0"],
])("writes the number %d as %s", (value, expected) => {
  expect(doubleText(value)).toBe(expected);
});
