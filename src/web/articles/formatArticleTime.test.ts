/*
 * Checks the three forms of an article's time against a fixed present.
 */
import { expect, test } from "vitest";
import { formatArticleTime } from "./formatArticleTime";

// Months count from 0, so 2 is March.
test.each([
  [new Date(2026, 2, 1, 9, 5), "09:05"],
  [new Date(2026, 1, 28, 18, 30), "昨天 18:30"],
  [new Date(2026, 1, 27, 23, 59), "2026-02-27"],
])("an article of %s shows %s", (posted, text) => {
  expect(formatArticleTime(posted.getTime(), new Date(2026, 2, 1, 12))).toBe(text);
});
