import type { View, ViewProps } from "./View";

export interface Span {
  text: string;
  style: ViewProps;
}

export interface Line {
  spans: Span[];
  width: number;
  height: number;
}

/** How wide Latin letters are, in parts of the font's size. Chinese ones are as wide as the font is high. */
const letters: Record<string, string> = {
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

/** The parts of a text, each with the style that holds for it. */
export function spansOf(view: View, outer: ViewProps = {}): Span[] {
  const own = inherited.filter((name) => view.props[name] !== undefined).map((name) => [name, view.props[name]]);
  const style = { ...outer, ...Object.fromEntries(own) };
  return view.children.flatMap((child) =>
    child.name === "RCTRawText" ? [{ text: child.props.text ?? "", style }] : spansOf(child, style),
  );
}

function widthOf(text: string, { fontSize = 14, letterSpacing = 0, fontWeight = 400 }: ViewProps): number {
  const isBold = fontWeight === "bold" || Number(fontWeight) >= 600;
  const one = (letter: string) => (widths.get(letter) ?? (isInvisible(letter) ? 0 : 1)) * (isBold ? 1.03 : 1);
  return [...text].reduce((sum, letter) => sum + Math.min(one(letter), 1) * fontSize + letterSpacing, 0);
}

const isInvisible = (letter: string) => /^(\u200b|\u200c|\u200d|\u2060|\ufe0f)$/.test(letter);

/** Chinese fonts are higher than Latin ones. */
function heightOf(text: string, { fontSize = 14, lineHeight }: ViewProps): number {
  return lineHeight ?? fontSize * (/[\u2e80-\uffff]/.test(text) ? 1.4 : 1.19);
}

/** A line ends before a Chinese letter, but not before what closes a sentence, or after a Latin word. */
const pieces = /\n|[（《「“]*[\u2e80-\uffff][，。、：；？！）》」”…]*|[^\s\u2e80-\uffff]+[ ]?|\s/gu;

/** The lines of a text where it may be this wide. What has no place in them is cut. */
export function linesOf(view: View, width = Number.POSITIVE_INFINITY): Line[] {
  const lines: Line[] = [];
  let line: Line | undefined;
  const begin = () => {
    line = { spans: [], width: 0, height: 0 };
    lines.push(line);
    return line;
  };
  for (const { text, style } of spansOf(view)) {
    for (const [piece] of text.matchAll(pieces)) {
      line ??= begin();
      const taken = widthOf(piece, style);
      const isFull = line.width > 0 && line.width + widthOf(piece.trimEnd(), style) > width + TOLERANCE;
      if (isFull) line = begin();
      line.height = Math.max(line.height, heightOf(piece, style));
      if (piece === "\n") line = begin();
      else {
        line.width += taken;
        line.spans.push({ text: piece, style });
      }
    }
  }
  for (const empty of lines.filter(({ height }) => height === 0)) empty.height = heightOf("", view.props);
  return lines.slice(0, view.props.numberOfLines || undefined);
}

const TOLERANCE = 0.5;
