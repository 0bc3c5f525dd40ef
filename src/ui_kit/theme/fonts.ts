import { loadAsync } from "expo-font";
import { debugPrint } from "@/core/log";
import { numberFonts } from "./numberFonts";

export type { NumberFont } from "./numberFonts";

/** Loads the fonts for numbers. Until then, numbers have the system's font. */
export function loadFonts(): void {
  loadAsync(numberFonts).catch((error: Error) => debugPrint(`fonts: ${error.message}`));
}
