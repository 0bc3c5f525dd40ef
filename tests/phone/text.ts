import { isInput, type View, type ViewProps } from "./View";

export interface Span {
  text: string;
  style: ViewProps;
}

export interface Line {
  spans: Span[];
  width: number;
  height: number;
  /** Whether the text is cut off at the end of this line. */
  isCut?: boolean;
}

/** The widths of Latin letters, as fractions of the font size. Chinese letters are as wide as the font size. */
const letters: Record<string, string> = {
  0: "\u200b\u200c\u200d\u2060\ufe0f",
  0.22: " ",
  0.28: "ijl|',.:;I",
  0.33: "!f()[]{}-",
  0.39: "tr/\\°",
  0.47: '"*?sz',
  0.51: "xcvy",
  0.55: "0123456789#$+<=>^_agekJFL",
  0.61: "hnoubdpqA`EPRSTVXYZ",
  0.67: "BCDGK&",
  0.73: "HNUOQ",
  0.82: "wM",
  0.92: "mW%@",
};
const widths = new Map(Object.entries(letters).flatMap(([width, all]) => [...all].map((letter) => [letter, +width])));

const inherited = [
  "fontSize",
  "lineHeight",
  "letterSpacing",
  "fontFamily",
  "fontWeight",
  "color",
  "textDecorationLine",
];

/** Returns the parts of a text, each with its style. */
function spansOf(view: View, outer: ViewProps = {}): Span[] {
  const own = inherited.filter((name) => view.props[name] !== undefined).map((name) => [name, view.props[name]]);
  const style = { ...outer, ...Object.fromEntries(own) };
  return view.children.flatMap((child) =>
    child.name === "RCTRawText" ? [{ text: child.props.text ?? "", style }] : spansOf(child, style),
  );
}

/** Returns what an input shows: the typed text, or else the placeholder. */
function spanOfInput({ props }: View): Span {
  if (props.text) return { text: props.text, style: props };
  return { text: props.placeholder ?? "", style: { ...props, color: props.placeholderTextColor } };
}

function widthOf(text: string, { fontSize = 14, letterSpacing = 0, fontWeight = 400 }: ViewProps): number {
  const weight = fontWeight === "bold" || Number(fontWeight) >= 600 ? 1.03 : 1;
  const ofLetter = (letter: string) => (widths.get(letter) ?? 1 / weight) * weight * fontSize + letterSpacing;
  return [...text].reduce((sum, letter) => sum + ofLetter(letter), 0);
}

/** Returns the height of a line. Chinese fonts need higher lines than Latin ones. */
function heightOf(text: string, { fontSize = 14, lineHeight }: ViewProps): number {
  return lineHeight ?? fontSize * (/[\u2e80-\uffff]/.test(text) ? 1.4 : 1.19);
}

/** A Chinese letter with its punctuation marks, which must stay on the same line. */
const chinese = /[（《「“【(]*[\u2e80-\uffff][，。、：；？！）》」”】…,.:;?!)]*/u.source;
/** The parts between which a line may end. Word joiners (\u2060) keep Chinese letters together. */
const pieces = new RegExp(`\\n|${chinese}(?:\\u2060${chinese})*|[^\\s\\u2e80-\\uffff]+[ ]?|\\s`, "gu");

/** In points. How much wider than its line a text may be. */
const TOLERANCE = 0.5;

/** Breaks a text into lines of this width. An input that isn't `multiline` has one line, which may be wider. */
export function linesOf(view: View, room = Number.POSITIVE_INFINITY): Line[] {
  const width = isInput(view) && !view.props.multiline ? Number.POSITIVE_INFINITY : room;
  const empty = (): Line => ({ spans: [], width: 0, height: heightOf("", view.props) });
  const lines = [empty()];
  for (const { text, style } of isInput(view) ? [spanOfInput(view)] : spansOf(view)) {
    // A word that is longer than a line may be broken after any letter.
    const words = [...text.matchAll(pieces)].flatMap(([word]) => (widthOf(word, style) > width ? [...word] : word));
    for (const word of words) {
      let line = lines.at(-1) as Line;
      const isFull = line.width > 0 && line.width + widthOf(word.trimEnd(), style) > width + TOLERANCE;
      if (isFull || word === "\n") {
        line = empty();
        lines.push(line);
      }
      if (word === "\n") continue;
      line.height = line.width > 0 ? Math.max(line.height, heightOf(word, style)) : heightOf(word, style);
      line.width += widthOf(word, style);
      line.spans.push({ text: word, style });
    }
  }
  // The user can scroll to the other lines of an input.
  return isInput(view) ? lines : cut(lines, view.props.numberOfLines || lines.length, width);
}

/** Limits the text to `count` lines. The last line gets the rest of the text, and is cut off when it is drawn. */
function cut(lines: Line[], count: number, width: number): Line[] {
  const [shown, rest] = [lines.slice(0, count), lines.slice(count)];
  const last = shown.pop();
  if (!last || rest.length === 0) return lines;
  const whole = [last, ...rest];
  const wanted = whole.reduce((sum, line) => sum + line.width, 0);
  const spans = whole.flatMap((line) => line.spans);
  return [...shown, { ...last, spans, width: Math.min(wanted, width), isCut: true }];
}
