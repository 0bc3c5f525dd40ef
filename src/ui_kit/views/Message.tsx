import { Platform, type TextStyle } from "react-native";
import { Label, type LabelProps } from "./Label";

/** Two lines of a dialog. In longer texts, lines that end where phrases do would differ too much in length. */
const SHORT = 30;
/** A phrase longer than this may not fit into a line with the mark that closes it. */
const PHRASE = 14;
/** So many letters at the end of a longer phrase stay together. */
const END = 4;

/** What the user is told. The lines of a short message end with its phrases, those of a longer one are full. */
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

/** Phones break between any two Chinese letters that nothing joins. */
function withEndJoined(phrase: string): string {
  const end = phrase.length > PHRASE ? phrase.length - END : 0;
  return phrase.slice(0, end) + [...phrase.slice(end)].join("\u2060");
}

const inPhrases = { wordBreak: "keep-all", overflowWrap: "anywhere", textWrap: "balance" } as TextStyle;
/** Leaves no last line of one character. */
const inFullLines = { textWrap: "pretty" } as TextStyle;
