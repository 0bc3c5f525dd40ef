/** An invitation code as the back-end wants it: behind a separator, which is also there without a code. */
export function invitationText(code = ""): string {
  return `|${code}`;
}
