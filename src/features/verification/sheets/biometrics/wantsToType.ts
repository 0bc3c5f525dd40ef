import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { showToast } from "@/ui_kit/dialog/toast";
import { BiometricStore } from "./BiometricStore";
import { askForPasswordInstead, askToOpenSettings } from "./biometricDialogs";
import type { VaultAnswer } from "./phoneVault";

/** Called if the phone doesn't give out the password. Completes with whether the user types the password instead. */
export async function wantsToType({ type, errorMsg }: VaultAnswer): Promise<boolean> {
  if (type === "userCancel") return true;
  if (type === "stop") return askForPasswordInstead();
  if (type === "jumpSetting") {
    const goesToSettings = await askToOpenSettings();
    if (goesToSettings) NativeBridgeApi.tell("openSetting");
    return !goesToSettings;
  }
  if (type === "clearCache") BiometricStore.clearBiometricsState();
  if (errorMsg) showToast(errorMsg);
  return true;
}
