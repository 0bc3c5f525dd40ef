import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { showToast } from "@/ui_kit/dialog/toast";
import { BiometricStore } from "./BiometricStore";
import { askForPasswordInstead, askToOpenSettings } from "./biometricDialogs";
import type { VaultAnswer } from "./phoneVault";

/** The phone gave out no password. In most cases the user goes on by typing it. */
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
