import { UserCenterApi } from "@/api/user/UserCenterApi";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { hasCode, SubmitCode } from "../replies";
import { BiometricKind, BiometricStore, BiometricsState } from "./BiometricStore";
import { askToEnableAgain, showBiometricPromotion } from "./biometricDialogs";
import { keepBiometricPassword } from "./phoneVault";

/** Offers to confirm by fingerprint or face: once to each user, and again after the stored password became invalid. */
export async function offerBiometrics(tradePassword: string): Promise<void> {
  const state = BiometricStore.getBiometricsState();
  const hasNone = BiometricStore.biometricKind() === BiometricKind.none;
  if (state === BiometricsState.on || hasNone || !BiometricStore.shouldPromote()) return;
  const answer = state === BiometricsState.invalid ? askToEnableAgain() : showBiometricPromotion();
  BiometricStore.setPromoted(true);
  // `enableBiometrics` isn't awaited, so that it doesn't hold up the action that the user has confirmed.
  if (await answer) enableBiometrics(tradePassword);
}

async function enableBiometrics(tradePassword: string): Promise<void> {
  try {
    await keepBiometricPassword(await UserCenterApi.resetBiometricPassword(tradePassword));
  } catch (error) {
    if (hasCode(error, SubmitCode.invalidBiometrics)) BiometricStore.markBiometricsInvalid();
    toastRequestFailure(error);
  }
}
