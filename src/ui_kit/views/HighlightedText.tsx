import { Text } from "react-native";
import { type HighlightWord, markWords } from "./highlight";
import { Label, type LabelProps } from "./Label";
import { noted } from "./readerPlace";

/** A text in which some words have a style of their own, and perhaps an action. */
export function HighlightedText({ text, words, ...label }: LabelProps & { text: string; words: HighlightWord[] }) {
  return (
    <Label {...label}>
      {markWords(text, words).map(({ text: part, mark }, index) =>
        mark ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the segments keep no state
            key={index}
            allowFontScaling={false}
            style={mark.style}
            onPress={noted(mark.onPress)}
            role={mark.onPress && "link"}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Label>
  );
}
