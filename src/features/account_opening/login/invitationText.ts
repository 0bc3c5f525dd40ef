/** Writes an invitation code as the back-end expects it: after a separator, which is also there without a code. */
export function invitationText(code = ""): string {
  return `|${code}`;
}
