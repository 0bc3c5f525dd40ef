/** Whether `text` is a text with at least one character, which may be a blank. */
export function isNotEmptyString(text: unknown): text is string {
  return typeof text === "string" && text.length > 0;
}

/** Writes a number with as few decimals as needed, but at least one: 5 becomes "5.0". */
export function doubleText(value: number): string {
  return Number.isInteger(value) && Math.abs(value) < 1e21 ? value.toFixed(1) : String(value);
}
