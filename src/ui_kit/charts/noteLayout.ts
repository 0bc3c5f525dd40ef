import { within } from "./ChartZoom";
import type { Place, Plot } from "./Plot";

/** A short text beside a point of the chart. */
export interface ChartNote {
  /** The index of the note's point. */
  index: number;
  text: string;
  color: string;
}

export interface PlacedNote extends ChartNote {
  left: number;
  top: number;
  width: number;
  /** The place of the note's point. */
  point: Place;
}

export const NOTE = { size: 8, height: 13, padding: 3 };
/** In points. The least distance between a note and its point. */
const GAP = 5;
/** The rows for a note, the preferred ones first: 0 is right above the note's point, and -1 right below. */
const ROWS = [0, -1, 1, -2, 2];

/**
 * Finds a place for each note that covers no other note and, if possible, not the line. Notes without a free place are
 * left out.
 */
export function placeNotes(notes: readonly ChartNote[], plot: Plot): PlacedNote[] {
  const placed: PlacedNote[] = [];
  for (const note of notes) {
    const point = plot.placeOf(note.index);
    if (!point || point.x < 0 || point.x > plot.width) continue;
    const width = textWidth(note.text, NOTE.size) + 2 * NOTE.padding;
    const left = within(point.x - width / 2, 0, plot.width - width);
    const free = ROWS.map((row) => ({ left, top: topOf(row, point), width })).filter(
      (box) => box.top >= 0 && box.top + NOTE.height <= plot.height && placed.every((other) => !overlap(box, other)),
    );
    const box = free.find((candidate) => !coversLine(candidate, note.index, plot)) ?? free[0];
    if (box) placed.push({ ...note, ...box, point });
  }
  return placed;
}

function topOf(row: number, { y }: Place): number {
  const step = NOTE.height + 2;
  return row >= 0 ? y - GAP - NOTE.height - row * step : y + GAP + (-row - 1) * step;
}

type Box = Pick<PlacedNote, "left" | "top" | "width">;

function overlap(one: Box, other: Box): boolean {
  const apart = 2;
  return (
    one.left < other.left + other.width + apart &&
    other.left < one.left + one.width + apart &&
    one.top < other.top + NOTE.height + 1 &&
    other.top < one.top + NOTE.height + 1
  );
}

/** Whether the note in `box` covers the line. Follows the line from the note's point to both sides of the box. */
function coversLine(box: Box, index: number, plot: Plot): boolean {
  const right = box.left + box.width;
  for (const step of [-1, 1]) {
    let from = plot.placeOf(index);
    for (let next = index + step; from && from.x >= box.left && from.x <= right; next += step) {
      const to = plot.placeOf(next);
      if (!to) break;
      const edge = within(to.x, box.left, right);
      const part = to.x === from.x ? 1 : (edge - from.x) / (to.x - from.x);
      const end = from.y + part * (to.y - from.y);
      if (Math.min(from.y, end) < box.top + NOTE.height && Math.max(from.y, end) > box.top) return true;
      from = to;
    }
  }
  return false;
}

/** Returns the note at a place, or `undefined` if there is none. */
export function noteAt(notes: readonly PlacedNote[], { x, y }: Place): PlacedNote | undefined {
  const isAround = ({ left, top, width }: PlacedNote) =>
    x >= left && x <= left + width && y >= top && y <= top + NOTE.height;
  return notes.find(isAround);
}

/** Returns the approximate width of a text. */
export function textWidth(text: string, size: number): number {
  return [...text].reduce((width, character) => width + partOfSquare(character), 0) * size;
}

/** Returns the width of a character as a fraction of the font size. */
function partOfSquare(character: string): number {
  if (character > "\u2000") return 1;
  if (character === "%") return 0.85;
  return /[-.,: /]/.test(character) ? 0.36 : 0.56;
}
