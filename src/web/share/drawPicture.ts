import type { View } from "react-native";
import { reportFailure } from "@/core/reportFailure";
import { showToast } from "@/ui_kit/dialog/toast";
import { type PictureFile, saveCaptureToFile } from "./captures";

/** Takes a picture of a visible view for sharing. If that fails, shows a toast and completes with `undefined`. */
export async function drawPicture(view: View | null, fileName = `${Date.now()}.png`): Promise<PictureFile | undefined> {
  try {
    return await saveCaptureToFile(view, fileName);
  } catch (error) {
    reportFailure("drawPicture", error);
    showToast("图片生成失败，请稍后重试");
    return undefined;
  }
}
