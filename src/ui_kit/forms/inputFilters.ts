/**
 * Returns the text to show after the user has changed `before` to `text`, or `undefined` to reject the change. `text`
 * may still contain what the last call has removed, because a phone may report an edit before it shows the returned
 * text.
 */
export type InputFilter = (text: string, before: string) => string | undefined;

/** Matches blanks of all kinds and invisible characters. */
const UNSEEN = String.raw`[\s\u00AD\u115F\u1160\u200B-\u200F\u202A-\u202E\u2060-\u206F\u2800\u3164\uFFA0]`;
const unseen = new RegExp(UNSEEN, "g");
const unseenEnds = new RegExp(`^${UNSEEN}+|${UNSEEN}+$`, "g");

/** Removes blanks and invisible characters at both ends, which keyboards may add. */
export const trimmed = (text: string) => text.replace(unseenEnds, "");

/** Replaces full-width characters by ordinary ones, because Chinese keyboards may write "１２３．５" for "123.5". */
export const halfWidth = (text: string) =>
  text.replace(/[\uFF01-\uFF5E]/g, (character) => String.fromCharCode(character.charCodeAt(0) - 0xfee0));

/** Replaces only full-width digits by ordinary ones. */
export const withPlainDigits = (text: string) => text.replace(/[０-９]/g, halfWidth);

export const digitsOnly = (text: string) => halfWidth(text).replace(/\D/g, "");
export const withoutBlanks = (text: string) => halfWidth(text).replace(unseen, "");
/** Keeps only digits and the letter X, because the number of an identity card contains nothing else. */
export const idNumberCharacters = (text: string) => halfWidth(text).replace(/[^\dXx]/g, "");

/** Compares a text with its edited version: what the edit has removed and added, and the parts before and after it. */
export function comparison(old: string, text: string) {
  const shorter = Math.min(old.length, text.length);
  let start = 0;
  while (start < shorter && old[start] === text[start]) start++;
  let end = 0;
  while (end < shorter - start && old.at(-1 - end) === text.at(-1 - end)) end++;
  return {
    start: old.slice(0, start),
    removed: old.slice(start, old.length - end),
    added: text.slice(start, text.length - end),
    end: old.slice(old.length - end),
  };
}

/** "6222020200112233445" in groups of 4 is "6222 0202 0011 2233 445". */
export function groupCharacters(text: string, groupSize: number): string {
  if (groupSize < 1 || groupSize >= [...text].length) return text;
  const characters = [...text.replaceAll(" ", "")];
  return characters
    .map((character, index) => {
      const endsGroup = index > 0 && (index + 1) % groupSize === 0 && index + 1 < characters.length;
      return endsGroup ? `${character} ` : character;
    })
    .join("");
}

/** Whether `text` contains all characters of `part` in the same order, maybe with others between them. */
function containsInOrder(text: string, part: string): boolean {
  let found = 0;
  for (const character of text) if (character === part[found]) found++;
  return found === part.length;
}

const PLAIN = /^\d*([.,]\d{0,2})?$/;
const GROUPED = /^[1-9]\d{0,2}(,\d{3})+(\.\d{0,2})?$/;
/** Needs both decimals, because a phone may report "1.256," for the amount 1256 before it has removed a typed point. */
const GROUPED_BY_POINTS = /^[1-9]\d{0,2}(\.\d{3})+,\d{2}$/;

/**
 * Reads amounts with up to two decimals. On many keyboards, the decimal point is a comma. An ambiguous amount, such as
 * "1.000", is rejected.
 */
export const AmountInputFormatter = {
  filterEdit(text: string, before: string): string | undefined {
    const written = halfWidth(text)
      .replace(/[\s¥￥元份]/g, "")
      .replaceAll("。", ".");
    if (PLAIN.test(written)) return written.replace(",", ".");
    // If the user has only added something to `before`, a separator in place of its decimal point still is this point. A
    // phone may show the point as a comma, and also characters that were rejected.
    const point = before.indexOf(".");
    const isPoint = point >= 0 && /[.,]/.test(written[point] ?? "");
    if (isPoint && containsInOrder(written, before.replace(".", written[point] ?? ""))) return undefined;
    if (GROUPED.test(written)) return written.replaceAll(",", "");
    return GROUPED_BY_POINTS.test(written) ? written.replaceAll(".", "").replace(",", ".") : undefined;
  },
};
