import { repeatAfterCaptcha } from "@/core/net/captcha";
import { openingApi } from "./opening";

/**
 * Stores the draft of an application for a fund account, or deletes it if `draft` is "". Never rejects, because the user
 * can go on without it. If a captcha is needed, completes at once, and tries once more after the captcha.
 */
export async function keepOpeningDraft(draft: string): Promise<void> {
  const save = () => openingApi.saveOpeningDraft(draft);
  await save().catch((error) => {
    repeatAfterCaptcha(
      error,
      () => true,
      () => save().catch(() => {}),
    );
  });
}
