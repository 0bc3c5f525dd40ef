import { File, Paths } from "expo-file-system";
import type { View } from "react-native";
import { DRAWN } from "@/ui_kit/photos/photoFiles";
import { captureViewPng } from "./captureViewPng";

/** A picture that the app has taken of a view. */
export interface PictureFile {
  uri: string;
  readBase64(): Promise<string>;
}

/** Saves a picture of a visible view to a file, which replaces an earlier one of the same name. */
export async function saveCaptureToFile(view: View | null, fileName: string): Promise<PictureFile> {
  const data = await captureViewPng(view);
  const file = new File(Paths.cache, DRAWN, fileName);
  file.create({ overwrite: true, intermediates: true });
  file.write(data, { encoding: "base64" });
  return { uri: file.uri, readBase64: () => file.base64() };
}
