import { untilCaptcha } from "@/core/net/captcha";
import { openingApi } from "./opening";

/**
 * Stores the draft of an application for a fund account, or deletes it if `draft` is "". Never rejects, and doesn't wait
 * for a captcha, because the user can go on without it.
 */
export async function keepOpeningDraft(draft: string): Promise<void> {
  await untilCaptcha(openingApi.saveOpeningDraft(draft).catch(() => {}));
}
