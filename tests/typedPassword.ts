/** What was confirmed last. */
export let confirmed: { action?: string; summary?: Record<string, string> } = {};

/** In place of the sheet: the right password is typed at once. */
export function showTradePasswordSheet<R>({
  submit,
  ...sheet
}: typeof confirmed & { submit: (password: string) => Promise<R> }): Promise<R> {
  confirmed = sheet;
  return submit("246810");
}

/** Before all tests: what the sheets need is loaded when they first open, which takes a while. */
export async function loadSheets(): Promise<void> {
  await import("@/features/verification/sheets/TradeVerification");
}
