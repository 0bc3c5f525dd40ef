import { pause } from "@/core/time";

/** Completes when the user has seen the success message long enough, so that its sheet can close. */
export const successShown = () => pause(1_000);
