import { Platform, type TextStyle } from "react-native";
import { Label, type LabelProps } from "./Label";

/** Two lines of a dialog. In longer texts, lines that end where phrases do would differ too much in length. */
const SHORT = 30;

/** What the user is told. The lines of a short message end with its phrases, those of a longer one are of one length. */
export function Message({ children: text, ...look }: LabelProps & { children: string }) {
  const phrases = text.length <= SHORT;
  return (
    <Label
      lineHeight={1.5}
      textBreakStrategy="balanced"
      lineBreakStrategyIOS="push-out"
      {...(Platform.OS === "web" ? { style: [balanced, phrases && unbroken] } : phrases && { "aria-label": text })}
      {...look}
    >
      {Platform.OS !== "web" && phrases ? joined(text) : text}
    </Label>
  );
}

/** Phones break between any two Chinese characters that nothing joins. */
function joined(text: string): string {
  return text.replace(/[一-鿿](?=[一-鿿])/g, "$&\u2060");
}

const balanced = { textWrap: "balance" } as TextStyle;
const unbroken = { wordBreak: "keep-all", overflowWrap: "anywhere" } as TextStyle;
