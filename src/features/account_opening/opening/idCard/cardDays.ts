/** The expiry of a card that has none. */
export const LONG_TERM = "20991231";
const DAY = /(\d{4})[-.年/]?(\d{1,2})[-.月/]?(\d{1,2})/g;

/** The days that a card's text names, as "yyyyMMdd": it may be written 1990年3月7日, 1990-3-7 or 19900307. */
function daysIn(text: string): string[] {
  return [...text.matchAll(DAY)].map(([, year = "", month = "", day = ""]) =>
    [year, month.padStart(2, "0"), day.padStart(2, "0")].join(""),
  );
}

/** The last day of a validity such as "2018.05.20-2038.05.20". What names no day is left as it is. */
export function expiryIn(validity: string): string {
  if (validity.includes("长期")) return LONG_TERM;
  return daysIn(validity).at(-1) ?? validity;
}

/** An identity number carries its owner's birthday. */
export function birthdayOf(certificateNo: string): string {
  return certificateNo.slice(6, 14);
}

export function birthdayIn(text: string, certificateNo: string): string {
  return daysIn(text)[0] ?? birthdayOf(certificateNo);
}
