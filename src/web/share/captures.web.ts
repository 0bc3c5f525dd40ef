import type { View } from "react-native";
import type { PictureFile } from "./captures";
import { captureViewPng } from "./captureViewPng";

/** A browser can't save the picture to a file, so a data address contains it. */
export async function saveCaptureToFile(view: View | null, _fileName: string): Promise<PictureFile> {
  const data = await captureViewPng(view);
  return { uri: `data:image/png;base64,${data}`, readBase64: async () => data };
}
