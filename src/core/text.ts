/** True for a text with at least one character; a text of blanks counts. */
export function isNotEmptyString(text: unknown): text is string {
  return typeof text === "string" && text.length > 0;
}
