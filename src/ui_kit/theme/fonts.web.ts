import { debugPrint } from "@/core/log";
import { numberFonts } from "./numberFonts";

/** A browser loads fonts by itself, and knows them by their addresses. */
export function loadFonts(): void {
  for (const [name, address] of Object.entries(numberFonts)) {
    const font = new FontFace(name, `url(${address})`);
    document.fonts.add(font);
    font.load().catch((error: Error) => debugPrint(`fonts: ${error.message}`));
  }
}
