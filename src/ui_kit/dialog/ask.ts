import type { DialogBuilder } from "./DialogBuilder";

/** Completes with the user's answer, or with `undefined` if the dialog closes without one. */
export function ask<T>(show: (answer: (value: T) => void) => DialogBuilder): Promise<T | undefined> {
  return new Promise((resolve) => {
    const dialog = show(resolve);
    // Waits a moment, because a button closes the dialog before it calls `answer`. After an answer, this has no effect.
    dialog.onClosed = () => queueMicrotask(() => resolve(undefined));
  });
}

/** Completes with whether the user agrees. Closing the dialog in any other way means no. */
export async function agreesTo(show: (answerYes: () => void) => DialogBuilder): Promise<boolean> {
  return (await ask<true>((answer) => show(() => answer(true)))) === true;
}
