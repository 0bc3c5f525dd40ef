/** True for a text with at least one character; a text of blanks counts. */
export function isNotEmptyString(text: unknown): text is string {
  return typeof text === "string" && text.length > 0;
}

/** How a real is written into a text: as short as it reads back, with at least one decimal (5 → "5.0"). */
export function doubleText(value: number): string {
  return Number.isInteger(value) && Math.abs(value) < 1e21 ? value.toFixed(1) : String(value);
}
