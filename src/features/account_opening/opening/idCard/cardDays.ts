/** The expiry date of a card that is valid for ever. */
export const LONG_TERM = "20991231";
const DAY = /(\d{4})[-.年/]?(\d{1,2})[-.月/]?(\d{1,2})/g;

/** Returns the dates in a text such as 1990年3月7日, 1990-3-7 or 19900307 as "yyyyMMdd". */
function daysIn(text: string): string[] {
  return [...text.matchAll(DAY)].map(([, year = "", month = "", day = ""]) =>
    [year, month.padStart(2, "0"), day.padStart(2, "0")].join(""),
  );
}

/** Returns the last day of a period such as "2018.05.20-2038.05.20". A text without a date is returned as it is. */
export function expiryIn(validity: string): string {
  if (validity.includes("长期")) return LONG_TERM;
  return daysIn(validity).at(-1) ?? validity;
}

/** Returns the birthday, which is part of an identity card's number. */
export function birthdayOf(certificateNo: string): string {
  return certificateNo.slice(6, 14);
}

export function birthdayIn(text: string, certificateNo: string): string {
  return daysIn(text)[0] ?? birthdayOf(certificateNo);
}
