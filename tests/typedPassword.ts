/** What the user last had to confirm with the trade password. */
export let confirmed: { action?: string; summary?: Record<string, string> } = {};

/** Replaces the sheet for the trade password. Submits the right password at once. */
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
