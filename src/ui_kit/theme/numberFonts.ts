import Barlow_400Regular from "@expo-google-fonts/barlow/400Regular/Barlow_400Regular.ttf";
import Barlow_500Medium from "@expo-google-fonts/barlow/500Medium/Barlow_500Medium.ttf";
import Barlow_700Bold from "@expo-google-fonts/barlow/700Bold/Barlow_700Bold.ttf";

/** The fonts for numbers. All other text has the system's font. */
export const numberFonts = {
  "DIN-Regular": Barlow_400Regular,
  "DIN-Medium": Barlow_500Medium,
  "DIN-Bold": Barlow_700Bold,
};
export type NumberFont = keyof typeof numberFonts;
