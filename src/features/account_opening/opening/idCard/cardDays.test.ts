import { expect, test } from "vitest";
import { birthdayIn, expiryIn } from "./cardDays";

test.each([
  ["2018.05.20-2038.05.20", "20380520"],
  ["20160630-20360630", "20360630"],
  ["2036-06-30", "20360630"],
  ["20380520", "20380520"],
  ["2004.07.01-长期", "20991231"],
  ["", ""],
])("a card valid %s expires on %s", (validity, expiry) => {
  expect(expiryIn(validity)).toBe(expiry);
});

test.each([["1990年3月7日"], ["1990-3-7"], ["19900307"], [""]])(
  "the birthday is read from %j, or else from the card's number",
  (text) => {
    expect(birthdayIn(text, "11019919900307101X")).toBe("19900307");
  },
);
