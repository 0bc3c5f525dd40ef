import { debugPrint } from "@/core/log";
import { afterPaint } from "../layout/afterPaint";
import { numberFonts } from "./numberFonts";

/** Loads the fonts for numbers after the first frame, so that they don't delay it. */
export function loadFonts(): void {
  afterPaint(() => {
    for (const [name, address] of Object.entries(numberFonts)) {
      const font = new FontFace(name, `url(${address})`);
      document.fonts.add(font);
      font.load().catch((error: Error) => debugPrint(`fonts: ${error.message}`));
    }
  });
}
