import { pause } from "@/core/time";

/** How long the user sees that it worked before the sheet makes room for what follows. */
export const successShown = () => pause(1_000);
