import { useEffect, useRef, useState } from "react";

/** So many rows are ready above and below those in view. */
const SPARE_ROWS = 4;
/** So many slots change in one frame: more would hold it up. */
const SLOTS_A_FRAME = 2;

interface RowSlots {
  /** The row that each slot shows. */
  places: number[];
  /** How many rows lie above the view. */
  rowsAbove: number;
  scrollTo: (rowsAbove: number) => void;
}

/**
 * Which of a table's rows each of its slots shows. A row that leaves the view gives its slot, with all views in it, to
 * one that enters it. Another order begins at the top.
 */
export function useRowSlots(length: number, rowsInView: number, order?: unknown): RowSlots {
  const count = Math.min(rowsInView + 2 * SPARE_ROWS, length);
  const rowsAbove = useRef(0);
  const [slots, setSlots] = useState<number[]>([]);
  const [shownOrder, setShownOrder] = useState(order);
  if (order !== shownOrder) {
    rowsAbove.current = 0;
    setShownOrder(order);
    setSlots([]);
  }
  const goal = () => slotsAround(rowsAbove.current, count, length);
  const follow = () => setSlots((now) => stepTowards(goal(), now, rowsAbove.current + rowsInView / 2));

  const areOfThisTable = slots.length === count && slots.every((row) => row < length);
  const shown = areOfThisTable ? slots : goal();
  useEffect(() => {
    if (isSame(shown, goal())) return;
    const frame = requestAnimationFrame(follow);
    return () => cancelAnimationFrame(frame);
  });

  const scrollTo = (above: number) => {
    if (above === rowsAbove.current) return;
    rowsAbove.current = above;
    follow();
  };
  return { places: shown, rowsAbove: rowsAbove.current, scrollTo };
}

/** A row always has the same slot: its number modulo their count. */
function slotsAround(rowsAbove: number, count: number, length: number): number[] {
  const first = Math.min(Math.max(rowsAbove - SPARE_ROWS, 0), length - count);
  return Array.from({ length: count }, (_, slot) => first + ((slot - (first % count) + count) % count));
}

/** The rows nearest to the middle of the view come first, and all at once where nothing is left of those before. */
function stepTowards(goal: number[], now: number[], middle: number): number[] {
  const missing = goal.filter((row, slot) => row !== now[slot]);
  if (missing.length === 0) return now;
  if (missing.length === goal.length || now.length !== goal.length) return goal;
  const next = missing.sort((one, two) => Math.abs(one - middle) - Math.abs(two - middle)).slice(0, SLOTS_A_FRAME);
  return goal.map((row, slot) => (next.includes(row) ? row : (now[slot] as number)));
}

function isSame(some: number[], others: number[]): boolean {
  return some.every((row, slot) => row === others[slot]);
}
