import type { StyleProp, TextStyle } from "react-native";

type Place = "all" | "first" | "last";

export interface HighlightWord {
  /** The word to mark, or several words with the same settings. */
  word: string | string[];
  /** Skips places right beside a letter, a digit or "_". Ignored for Chinese and Arabic words. */
  wholeWord?: boolean;
  ignoreCase?: boolean;
  style?: StyleProp<TextStyle>;
  onPress?: () => void;
  /** The occurrences of the word to mark, all by default. 0 is the first one. */
  occurrence?: Place | (Place | number)[];
}

interface Segment {
  text: string;
  /** The settings of the word that is marked here. `undefined` for plain text. */
  mark?: HighlightWord;
}

interface Range {
  start: number;
  end: number;
}

type SingleWord = HighlightWord & { word: string };

/**
 * Cuts a text into plain and marked segments. A word that overlaps the one before it isn't marked. A remaining segment
 * that equals one of the words is marked too, even if `occurrence` leaves it out.
 */
export function markWords(text: string, words: HighlightWord[]): Segment[] {
  const singles = words.flatMap(({ word, ...others }) => [word].flat().map((one) => ({ ...others, word: one })));
  const ranges = singles.flatMap((word) => chosenPlaces(text, word)).sort((one, two) => one.start - two.start);
  const apart = ranges.filter(({ start }, index) => start >= (ranges[index - 1]?.end ?? 0));
  const cuts = [0, ...apart.flatMap(({ start, end }) => [start, end]), text.length].sort((one, two) => one - two);
  const anyCase = singles.some((word) => word.ignoreCase);
  return cuts.slice(1).flatMap((end, index) => {
    const segment = text.slice(cuts[index], end);
    const mark = singles.findLast(({ word }) => folded(word, anyCase) === folded(segment, anyCase));
    return segment === "" ? [] : [{ text: segment, mark }];
  });
}

function folded(text: string, ignoreCase: boolean | undefined): string {
  return ignoreCase ? text.toLowerCase() : text;
}

function chosenPlaces(text: string, word: SingleWord): Range[] {
  const places = placesOf(text, word);
  return [word.occurrence ?? "all"].flat().flatMap((which) => pick(places, which));
}

function pick(places: Range[], which: Place | number): Range[] {
  if (which === "all") return places;
  const place = which === "first" ? places[0] : which === "last" ? places.at(-1) : places[which];
  return place ? [place] : [];
}

const LETTER = /\w/;
const BORDERLESS = /[\u4E00-\u9FA5\u0621-\u064A]/;

function placesOf(text: string, { word, wholeWord, ignoreCase }: SingleWord): Range[] {
  const [searched, sought] = [folded(text, ignoreCase), folded(word, ignoreCase)];
  const needsBorder = wholeWord && !BORDERLESS.test(word);
  const places: Range[] = [];
  if (sought === "") return places;
  let start = searched.indexOf(sought);
  while (start >= 0) {
    const end = start + sought.length;
    const isGlued = needsBorder && [text[start - 1], text[end]].some((neighbour) => LETTER.test(neighbour ?? ""));
    if (!isGlued) places.push({ start, end });
    start = searched.indexOf(sought, isGlued ? start + 1 : end);
  }
  return places;
}
