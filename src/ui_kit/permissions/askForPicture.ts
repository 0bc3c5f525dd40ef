import { isIos } from "@/core/host/host";
import { showToast } from "../dialog/toast";
import { PermissionHelper, PICTURES_PURPOSE } from "./PermissionHelper";
import type { AppPermission } from "./permissions";

export type PictureSource = "相机" | "相册";

const permissionsFor: Record<PictureSource, () => AppPermission[]> = {
  相机: () => (isIos ? ["camera"] : ["photos", "camera"]),
  相册: () => (isIos ? ["photos", "savePhotos"] : ["photos"]),
};

/**
 * Requests the permissions for taking or choosing a picture. After a refusal, a toast names the `purpose`, such as
 * "上传头像".
 */
export function askForPicture(source: PictureSource, purpose: string, onGranted: () => void): void {
  const onRefused = () => showToast(`开启${source}权限后才能在橙舟中${purpose}`);
  PermissionHelper.requestWithRationale(PICTURES_PURPOSE, permissionsFor[source](), onGranted, {
    onCancel: onRefused,
    onDenied: onRefused,
  });
}
