import type { View } from "react-native";

/** Takes a picture of a visible view, in the screen's resolution. Completes with a PNG in base64. */
export async function captureViewPng(view: View | HTMLElement | null | undefined): Promise<string> {
  if (!view) throw new Error("The view isn't shown");
  const { captureRef } = await import("react-native-view-shot");
  return captureRef(view as View, { format: "png", result: "base64" });
}
