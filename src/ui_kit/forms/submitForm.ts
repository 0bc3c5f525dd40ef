import { Keyboard } from "react-native";
import { oneAtATime } from "@/core/oneAtATime";
import { showFailure } from "../dialog/alerts";
import { withLoading } from "../dialog/loading";

const unlessBusy = oneAtATime();

/**
 * What follows the press of a form's button: the keyboard closes, the loading overlay covers the page, and a failure
 * is told. A second press that comes before the overlay does nothing.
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
