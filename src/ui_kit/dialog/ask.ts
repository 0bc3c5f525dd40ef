import type { DialogBuilder } from "./DialogBuilder";

/** Completes with the user's answer, or with nothing when the dialog has closed without one. */
export function ask<T>(show: (answer: (value: T) => void) => DialogBuilder): Promise<T | undefined> {
  return new Promise((resolve) => {
    const dialog = show(resolve);
    // A button closes the dialog first, and answers then.
    dialog.onClosed = () => queueMicrotask(() => resolve(undefined));
  });
}

/** Whether the user says yes. However else the dialog goes, the answer is no. */
export async function agreesTo(show: (answerYes: () => void) => DialogBuilder): Promise<boolean> {
  return (await ask<true>((answer) => show(() => answer(true)))) === true;
}
