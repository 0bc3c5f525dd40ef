import { useRef } from "react";
import { Platform, StyleSheet, type Text } from "react-native";
import { sized } from "../layout/sized";
import { Label, type LabelProps } from "./Label";

/** A line of a text after its layout. */
export interface TextLine {
  text: string;
  width: number;
}

interface TextRulerProps extends Omit<LabelProps, "children"> {
  children: string;
  onLines: (lines: TextLine[]) => void;
}

/** Lays out an invisible text, and calls `onLines` with its lines. */
export function TextRuler({ onLines, style, ...label }: TextRulerProps) {
  const ref = useRef<Text>(null);
  const measuring =
    Platform.OS === "web"
      ? { onLayout: sized(() => onLines(linesInBrowser(ref.current as unknown as HTMLElement))) }
      : { onTextLayout: ({ nativeEvent }: { nativeEvent: { lines: TextLine[] } }) => onLines(nativeEvent.lines) };
  return <Label {...label} {...measuring} ref={ref} aria-hidden style={[style, styles.ruler]} />;
}

/** Finds the lines by the place of each character, because a browser doesn't report them. */
function linesInBrowser(element: HTMLElement): TextLine[] {
  const lines: (TextLine & { left: number; bottom: number })[] = [];
  const text = element.firstChild as CharacterData | null;
  const range = document.createRange();
  for (let index = 0; text && index < text.length; index++) {
    range.setStart(text, index);
    range.setEnd(text, index + 1);
    const { top, left, right, bottom } = range.getBoundingClientRect();
    const line = lines.at(-1);
    if (line && top < line.bottom) {
      line.text += text.data[index];
      line.width = right - line.left;
    } else {
      lines.push({ text: text.data[index] ?? "", width: right - left, left, bottom });
    }
  }
  return lines;
}

const styles = StyleSheet.create({
  ruler: { position: "absolute", left: 0, right: 0, opacity: 0, pointerEvents: "none" },
});
