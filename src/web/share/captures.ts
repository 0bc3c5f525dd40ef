import { File, Paths } from "expo-file-system";
import type { View } from "react-native";
import { DRAWN } from "@/ui_kit/photos/photoFiles";
import { captureViewPng } from "./captureViewPng";

/** A picture that the app made. */
export interface PictureFile {
  uri: string;
  readBase64(): Promise<string>;
}

/** Draws a shown view into a file, in place of an earlier one of that name. */
export async function saveCaptureToFile(view: View | null, fileName: string): Promise<PictureFile> {
  const data = await captureViewPng(view);
  const file = new File(Paths.cache, DRAWN, fileName);
  file.create({ overwrite: true, intermediates: true });
  file.write(data, { encoding: "base64" });
  return { uri: file.uri, readBase64: () => file.base64() };
}
