import { showToast } from "@/ui_kit/dialog/toast";
import { PermissionHelper, PICTURES_PURPOSE } from "@/ui_kit/permissions/PermissionHelper";
import { saveToGallery } from "./gallery";

/** Saves the picture at a web address to the phone's gallery, if the user allows it. */
export function saveImage(address: string | undefined): void {
  if (!address) return;
  PermissionHelper.requestWithRationale(PICTURES_PURPOSE, ["savePhotos"], async () => {
    try {
      await saveToGallery(address);
      showToast("图片已保存到相册");
    } catch {
      showToast("图片保存失败，请检查权限");
    }
  });
}
