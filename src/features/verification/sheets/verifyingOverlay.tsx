/*
 * Runs a submission behind a dialog that the user can't dismiss, and hands the result or the error
 * on to the caller. The function and the view share one observable flag. Setting it makes the open
 * view swap the turning picture for the success picture, without a second dialog.
 */
import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Turning } from "./ProcessingView";
import { successShown } from "./successShown";

interface Progress {
  hasSucceeded: boolean;
}

/** Covers the page while an action is submitted that the user has confirmed by fingerprint or face. */
export async function submitUnderOverlay<R>(submit: () => Promise<R | undefined>): Promise<R | undefined> {
  const progress = observable<Progress>({ hasSucceeded: false });
  const dialog = new DialogBuilder();
  dialog.radius = 5;
  dialog.backgroundColor = "rgba(0, 0, 0, 0.65)";
  dialog.transitionDuration = 200;
  dialog.barrierDismissible = false;
  dialog.backDismissible = false;
  dialog.isWaiting = () => true;
  dialog.add(<VerifyingView progress={progress} />).show();
  try {
    const result = await submit();
    // `undefined` means that there is no success to show, so the overlay goes at once. Any other
    // result, even `false`, counts as success.
    if (result !== undefined) {
      progress.hasSucceeded = true;
      // Has to be awaited, because `finally` would otherwise remove the overlay before the user
      // can read "验证成功".
      await successShown();
    }
    return result;
  } finally {
    dialog.dismiss();
  }
}

const VerifyingView = observer(function VerifyingView({ progress: { hasSucceeded } }: { progress: Progress }) {
  return (
    <View style={styles.view}>
      {hasSucceeded ? (
        <Picture name="static/images/ic_success_white.png" size={24} />
      ) : (
        <Turning>
          <Picture name="static/images/ic_loading_white.png" size={24} />
        </Turning>
      )}
      <Label size={16} color={AppColors.white} aria-live="polite">
        {hasSucceeded ? "验证成功" : "验证中"}
      </Label>
    </View>
  );
});

const styles = StyleSheet.create({
  view: { width: 96, height: 96, alignItems: "center", justifyContent: "center", gap: 10 },
});
