import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { pause } from "@/core/time";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { forgetPhotos } from "@/ui_kit/photos/photoFiles";
import { clearPictureCache } from "@/ui_kit/pictures/pictureCache";

/** In milliseconds. Some phones never reply. After this time the caches count as cleared. */
const ANSWERS_WITHIN = 3_000;

/** Deletes the pictures, photos and web pages that are cached on the phone, and then shows `doneText`. */
export function clearCaches(doneText: string): Promise<void> {
  return submitForm(
    async () => {
      const cleared = Promise.all([
        clearPictureCache(),
        forgetPhotos(),
        NativeBridgeApi.getMessage("delectCacheWebView", []),
      ]);
      await Promise.race([cleared, pause(ANSWERS_WITHIN)]);
      showToast(doneText);
    },
    () => showToast("清理失败，请稍后重试"),
  );
}
