import { showToast } from "@/ui_kit/dialog/toast";
import { PermissionHelper } from "@/ui_kit/permissions/PermissionHelper";
import { saveToGallery } from "./gallery";

const PURPOSE = "橙舟申请使用该权限用于添加、上传、识别、修改本人身份证图片、银行卡图片、个人头像图片等相关业务场景。";

/** Saves the picture at a web address among the user's own, if the user allows it. */
export function saveImage(address: string | undefined): void {
  if (!address) return;
  PermissionHelper.requestWithRationale(PURPOSE, ["savePhotos"], async () => {
    try {
      await saveToGallery(address);
      showToast("图片已保存到相册");
    } catch {
      showToast("图片保存失败，请检查权限");
    }
  });
}
