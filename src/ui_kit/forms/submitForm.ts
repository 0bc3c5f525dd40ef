import { Keyboard } from "react-native";
import { oneAtATime } from "@/core/oneAtATime";
import { showFailure } from "../dialog/alerts";
import { withLoading } from "../dialog/loading";

const unlessBusy = oneAtATime();

/**
 * Sends a form. Closes the keyboard, covers the page with the loading overlay, and shows a failure. Ignores a second
 * press.
 */
export async function submitForm(
  request: () => Promise<void>,
  tellFailure: (error: unknown) => void = showFailure,
): Promise<void> {
  await unlessBusy(async () => {
    Keyboard.dismiss();
    try {
      await withLoading(request);
    } catch (error) {
      tellFailure(error);
    }
  });
}
