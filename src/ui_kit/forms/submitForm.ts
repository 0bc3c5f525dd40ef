import { Keyboard } from "react-native";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { oneAtATime } from "@/core/oneAtATime";
import { showFailure } from "../dialog/alerts";
import { withLoading } from "../dialog/loading";
import { rememberTopPage } from "../navigation/PageStack";

const unlessBusy = oneAtATime();

/**
 * Sends a form. Closes the keyboard, covers the page with the loading overlay, and shows a failure. Ignores a second
 * press, and sends the form again after a captcha.
 */
export async function submitForm(
  request: () => Promise<void>,
  tellFailure: (error: unknown) => void = showFailure,
): Promise<void> {
  const stays = rememberTopPage();
  let failure: unknown;
  await unlessBusy(async () => {
    Keyboard.dismiss();
    try {
      await withLoading(request);
    } catch (error) {
      failure = error;
      tellFailure(error);
    }
  });
  // This call is outside `unlessBusy`. If the user has already passed the captcha, the form is sent again at once, and
  // `unlessBusy` would ignore the second request.
  repeatAfterCaptcha(failure, stays, () => submitForm(request, tellFailure));
}
