/**
 * Says what becomes of a text that the user has changed from `before`, or nothing where that has no place in the field.
 * It gets the whole text each time: a phone may have gone on before it shows what an earlier edit has become.
 */
export type InputFilter = (text: string, before: string) => string | undefined;

/** Blanks of all kinds, and characters that have no form. */
const UNSEEN = String.raw`[\s\u00AD\u115F\u1160\u200B-\u200F\u202A-\u202E\u2060-\u206F\u2800\u3164\uFFA0]`;
const unseen = new RegExp(UNSEEN, "g");
const unseenEnds = new RegExp(`^${UNSEEN}+|${UNSEEN}+$`, "g");

/** Without what keyboards add to a word, or what came along with a pasted one. */
export const trimmed = (text: string) => text.replace(unseenEnds, "");

/** Chinese keyboards write "１２３．５" as easily as "123.5". */
export const halfWidth = (text: string) =>
  text.replace(/[\uFF01-\uFF5E]/g, (character) => String.fromCharCode(character.charCodeAt(0) - 0xfee0));

/** Makes full-width digits ordinary ones, which nobody sees, and leaves the rest of the text as it is. */
export const withPlainDigits = (text: string) => text.replace(/[０-９]/g, halfWidth);

export const digitsOnly = (text: string) => halfWidth(text).replace(/\D/g, "");
export const withoutBlanks = (text: string) => halfWidth(text).replace(unseen, "");
/** What an identity number is made of. */
export const idNumberCharacters = (text: string) => halfWidth(text).replace(/[^\dXx]/g, "");

/** "6222020200112233445" with 4 gives "6222 0202 0011 2233 445". */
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

const PLAIN = /^\d*([.,]\d{0,2})?$/;
const GROUPED = /^[1-9]\d{0,2}(,\d{3})+(\.\d{0,2})?$/;
const GROUPED_BY_POINTS = /^[1-9]\d{0,2}(\.\d{3})+,\d{0,2}$/;

/**
 * For amounts of money and shares, which have at most two decimals. Many a keypad has a comma for the point. What may
 * mean one amount or another, such as "1.000", is none.
 */
export const AmountInputFormatter = {
  filterEdit(text: string, before: string): string | undefined {
    const written = halfWidth(text)
      .replace(/[\s¥￥元份]/g, "")
      .replaceAll("。", ".");
    // The comma that was typed for the point may still stand there, and groups nothing.
    const isPoint = before.includes(".") && written.startsWith(before.replace(".", ","));
    const amount = isPoint ? written.replace(",", ".") : written;
    if (PLAIN.test(amount)) return amount.replace(",", ".");
    if (GROUPED.test(amount)) return amount.replaceAll(",", "");
    return GROUPED_BY_POINTS.test(amount) ? amount.replaceAll(".", "").replace(",", ".") : undefined;
  },
};
