import { expect, test } from "vitest";
import { argbColor } from "./argbColor";

test.each([
  ["FF3E5CD7", "#3E5CD7FF"],
  ["3E5CD7", "#3E5CD7"],
  ["", "grey"],
  ["0xFF3E5CD7", "grey"],
  [undefined, "grey"],
])("reads the back-end's colour %j", (digits, colour) => {
  expect(argbColor(digits, "grey")).toBe(colour);
});
