import { estimatesApi } from "@/api/user/estimates";
import {
  readEstimateConsent,
  readGuestEstimateConsent,
  saveEstimateConsent,
  saveGuestEstimateConsent,
} from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

/** Whether the user has agreed to see estimated net values. */
export function agreesToEstimates(): boolean {
  return sessionStore.isLoggedIn ? readEstimateConsent() : readGuestEstimateConsent();
}

/** Stores the consent. If the back-end couldn't store it, the user is asked again the next time. */
export async function agreeToEstimates(): Promise<void> {
  if (!sessionStore.isLoggedIn) return saveGuestEstimateConsent(true);
  await estimatesApi.enableNavEstimate().then(
    () => saveEstimateConsent(true),
    () => {},
  );
}
