import { loadAsync } from "expo-font";
import { debugPrint } from "@/core/log";
import { numberFonts } from "./numberFonts";

export type { NumberFont } from "./numberFonts";

/** Loads the fonts for numbers, which are shown in the system's font until then. */
export function loadFonts(): void {
  loadAsync(numberFonts).catch((error: Error) => debugPrint(`fonts: ${error.message}`));
}
