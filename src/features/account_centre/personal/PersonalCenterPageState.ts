import { UploadApi } from "@/api/upload/UploadApi";
import { reportFailure } from "@/core/reportFailure";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { askForPicture, type PictureSource } from "@/ui_kit/permissions/askForPicture";
import type { Photo, PhotoArea } from "@/ui_kit/photos/photos";
import { showActionSheetPicker } from "@/ui_kit/pickers/actionSheets";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { changeOwnRecord } from "./changeOwnRecord";

const CAMERA = "拍照";
const ALBUM = "从相册选择";
const PURPOSE = "上传头像";
/** In bytes. A larger avatar is compressed before it is sent. */
const LARGEST_AVATAR = 2_048_000;

/** The module for photos, which is loaded when the user first changes the avatar. */
const photoTools = () => import("@/ui_kit/photos/photos");

export class PersonalCenterPageState {
  chooseAvatar(): void {
    showActionSheetPicker("", textPickerItems([CAMERA, ALBUM]), (way) => {
      const source = way === CAMERA ? "相机" : "相册";
      askForPicture(source, PURPOSE, () => this.replaceAvatar(source));
    });
  }

  private async replaceAvatar(source: PictureSource): Promise<void> {
    const photo = await getPhoto(source);
    if (!photo) return;
    // Without a size, the file isn't a picture, whatever its name says.
    if (photo.width === 0 || photo.height === 0) return showToast("图片无法识别，请重新选择");
    const area = await pushPage("AvatarCropPage", { photo });
    if (area) await submitForm(() => uploadAvatar(photo, area), toastFailure);
  }
}

async function getPhoto(source: PictureSource): Promise<Photo | undefined> {
  try {
    const { takePhoto, pickPhoto } = await photoTools();
    return await (source === "相机" ? takePhoto() : pickPhoto());
  } catch (error) {
    reportFailure("getPhoto", error);
    showToast(`${source}无法打开，请稍后重试`);
    return undefined;
  }
}

async function uploadAvatar(photo: Photo, area: PhotoArea): Promise<void> {
  const { cropPhoto, sendPhoto } = await photoTools();
  const upload = (picture: string) => UploadApi.uploadAvatar(picture, `${Date.now()}-headerImage.jpg`);
  const picture = await cropPhoto(photo, area);
  await changeOwnRecord(async () => ({ avatar: await sendPhoto(picture, LARGEST_AVATAR, upload) }));
}
