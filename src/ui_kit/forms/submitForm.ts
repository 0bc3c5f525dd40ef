import { Keyboard } from "react-native";
import { needsCaptcha } from "@/core/net/Outcome";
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
      // After a closed captcha, the user can press the button again. The form must stay as they have filled it in.
      if (!needsCaptcha(error)) tellFailure(error);
    }
  });
}
