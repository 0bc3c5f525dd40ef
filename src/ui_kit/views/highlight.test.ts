/*
 * Checks how `markWords` cuts and marks a text, by comparing strings in which brackets stand for
 * marks.
 */
import { expect, test } from "vitest";
import { type HighlightWord, markWords } from "./highlight";

/** Returns the text with its marked segments in brackets. */
function shown(text: string, ...words: HighlightWord[]): string {
  return markWords(text, words)
    .map((segment) => (segment.mark ? `[${segment.text}]` : segment.text))
    .join("");
}

// In the last case "first" picks only 0 to 3, but the rest of the text is "foo" again and so gets
// marked as well.
test.each<[string, HighlightWord, string]>([
  ["基金A基金B", { word: "基金" }, "[基金]A[基金]B"],
  ["fund funds fund", { word: "fund", wholeWord: true }, "[fund] funds [fund]"],
  ["基金经理", { word: "基金", wholeWord: true }, "[基金]经理"],
  ["a+b=c(*", { word: ["+", "(", "*"] }, "a[+]b=c[(][*]"],
  ["ABC abc", { word: "abc" }, "ABC [abc]"],
  ["ABC abc", { word: "abc", ignoreCase: true }, "[ABC] [abc]"],
  ["a-a-a-a", { word: "a", occurrence: [] }, "a-a-a-a"],
  ["1a 2a 3a 4a", { word: "a", occurrence: ["first", 2] }, "1[a] 2a 3[a] 4a"],
  ["1a 2a 3a 4a", { word: "a", occurrence: "last" }, "1a 2a 3a 4[a]"],
  ["none", { word: "x", occurrence: "last" }, "none"],
  ["none", { word: "" }, "none"],
  ["foofoo", { word: "foo", occurrence: "first" }, "[foo][foo]"],
])("in %j marks %j: %s", (text, word, expected) => {
  expect(shown(text, word)).toBe(expected);
});

// The places are 2 to 6 and 1 to 4. Sorted by start, "石基金" comes first, whatever the order of the
// words.
test("marks the first of two words that overlap", () => {
  expect(shown("岚石基金公司", { word: "基金公司" }, { word: "石基金" })).toBe("岚[石基金]公司");
});

// "cde" (2 to 5) starts before "abc" ends at 3. "ef" starts at 4, before the dropped "cde" ends.
test("doesn't mark a word that overlaps the word before it, even if that one isn't marked either", () => {
  expect(shown("abcdef", { word: "abc" }, { word: "cde" }, { word: "ef" })).toBe("[abc]def");
});
