import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { clearPictureCache } from "@/ui_kit/pictures/pictureCache";

/** Removes what pictures and web pages have left on the phone, and then says so. */
export function clearCaches(doneText: string): Promise<void> {
  return submitForm(
    async () => {
      await Promise.all([clearPictureCache(), NativeBridgeApi.getMessage("delectCacheWebView", [])]);
      showToast(doneText);
    },
    () => showToast("清理失败，请稍后重试"),
  );
}
