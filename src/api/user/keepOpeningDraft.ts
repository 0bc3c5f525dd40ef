import { openingApi } from "./opening";

/**
 * Stores the draft of an application for a fund account, or deletes it if `draft` is "". Never rejects, because the user
 * can go on without it.
 */
export async function keepOpeningDraft(draft: string): Promise<void> {
  await openingApi.saveOpeningDraft(draft).catch(() => {});
}
