import { Platform, type TextStyle } from "react-native";
import { Label, type LabelProps } from "./Label";

/**
 * In characters. A text up to this length fits on two lines of a dialog, and its lines break only between phrases. In a
 * longer text, such lines would differ too much in length.
 */
const SHORT = 30;
/** In characters. A longer phrase may take two lines, because it may not fit on one with its punctuation mark. */
const PHRASE = 14;
/** In characters. At the end of a phrase longer than `PHRASE`, this many characters stay on one line. */
const END = 4;

/** A message to the user. The lines of a short message break between phrases, those of a longer one are full. */
export function Message({ children: text, ...look }: LabelProps & { children: string }) {
  const isShort = text.length <= SHORT;
  const common = { lineHeight: 1.5, textBreakStrategy: isShort ? "balanced" : "highQuality", ...look } as const;
  if (Platform.OS === "web") {
    return (
      <Label style={isShort ? inPhrases : inFullLines} {...common}>
        {text}
      </Label>
    );
  }
  return (
    <Label lineBreakStrategyIOS="push-out" aria-label={text} {...common}>
      {isShort ? text.replace(/[一-鿿]+/g, withEndJoined) : text.replace(/[一-鿿]+(?=[^一-鿿]*$)/, withEndJoined)}
    </Label>
  );
}

/** Keeps a phrase, or the end of a long one, on one line. Phones break lines between any two Chinese characters. */
function withEndJoined(phrase: string): string {
  const end = phrase.length > PHRASE ? phrase.length - END : 0;
  return phrase.slice(0, end) + [...phrase.slice(end)].join("\u2060");
}

const inPhrases = { wordBreak: "keep-all", overflowWrap: "anywhere", textWrap: "balance" } as TextStyle;
/** Avoids a last line of only one character. */
const inFullLines = { textWrap: "pretty" } as TextStyle;
