/** What the last trade has asked the user to confirm. */
export let confirmed: { action?: string; summary?: Record<string, string> } = {};

/** Replaces the sheet for the trade password: the right password is submitted at once. */
export function showTradePasswordSheet<R>({
  submit,
  ...sheet
}: typeof confirmed & { submit: (password: string) => Promise<R> }): Promise<R> {
  confirmed = sheet;
  return submit("246810");
}

/** Call this before all tests, because the first sheet would otherwise open slowly. */
export async function loadSheets(): Promise<void> {
  await import("@/features/verification/sheets/TradeVerification");
}
