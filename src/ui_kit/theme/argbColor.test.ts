import { expect, test } from "vitest";
import { argbColor } from "./argbColor";

test.each([
  ["FF3E5CD7", "#3E5CD7FF"],
  ["3E5CD7", "#3E5CD7"],
  ["", "grey"],
  ["0xFF3E5CD7", "grey"],
  [undefined, "grey"],
])("the colour %s of the back-end", (digits, colour) => {
  expect(argbColor(digits, "grey")).toBe(colour);
});
