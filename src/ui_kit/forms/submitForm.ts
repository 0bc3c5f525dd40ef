import { Keyboard } from "react-native";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { oneAtATime } from "@/core/oneAtATime";
import { showFailure } from "../dialog/alerts";
import { withLoading } from "../dialog/loading";
import { onPresentPage } from "../navigation/PageStack";

const unlessBusy = oneAtATime();

/**
 * What follows the press of a form's button: the keyboard closes, the loading overlay covers the page, and a failure
 * is told. A second press that comes before the overlay does nothing. After a captcha the form is sent again.
 */
export async function submitForm(
  request: () => Promise<void>,
  tellFailure: (error: unknown) => void = showFailure,
): Promise<void> {
  const stays = onPresentPage();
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
  // The user may have passed it already, while the form looked for what had become of the request.
  repeatAfterCaptcha(failure, stays, () => submitForm(request, tellFailure));
}
