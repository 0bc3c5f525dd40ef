/** Writes an invitation code as the back-end expects it. The separator is needed even without a code. */
export function invitationText(code = ""): string {
  return `|${code}`;
}
