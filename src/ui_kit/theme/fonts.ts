import Barlow_400Regular from "@expo-google-fonts/barlow/400Regular/Barlow_400Regular.ttf";
import Barlow_500Medium from "@expo-google-fonts/barlow/500Medium/Barlow_500Medium.ttf";
import Barlow_700Bold from "@expo-google-fonts/barlow/700Bold/Barlow_700Bold.ttf";
import { loadAsync } from "expo-font";
import { debugPrint } from "@/core/log";

/** The fonts that numbers are set in; all other text takes the system's. */
export type NumberFont = "DIN-Regular" | "DIN-Medium" | "DIN-Bold";

/** Texts show in the system's font until then. */
export function loadFonts(): void {
  const fonts: Record<NumberFont, number | string> = {
    "DIN-Regular": Barlow_400Regular,
    "DIN-Medium": Barlow_500Medium,
    "DIN-Bold": Barlow_700Bold,
  };
  loadAsync(fonts).catch((error: Error) => debugPrint(`fonts: ${error.message}`));
}
