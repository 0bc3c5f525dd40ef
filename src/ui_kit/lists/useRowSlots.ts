import { useEffect, useRef, useState } from "react";

/** The number of rows that are rendered above and below the visible ones. */
const SPARE_ROWS = 4;
/** The number of slots (reused views) that get another row in one frame, unless all do. More would delay the frame. */
const SLOTS_A_FRAME = 2;

interface RowSlots {
  /** For each slot, the index of the row that it shows. */
  places: number[];
  /** The number of rows above the visible ones. */
  rowsAbove: number;
  scrollTo: (rowsAbove: number) => void;
}

/**
 * Assigns a table's rows to slots. A slot is a view that is reused for another row when its row is out of view. When
 * `order` changes, the first rows are shown again.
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

/** Returns the row for each slot. A row always gets the same slot: its index modulo the number of slots. */
function slotsAround(rowsAbove: number, count: number, length: number): number[] {
  const first = Math.min(Math.max(rowsAbove - SPARE_ROWS, 0), length - count);
  return Array.from({ length: count }, (_, slot) => first + ((slot - (first % count) + count) % count));
}

/**
 * Returns the row for each slot in the next frame. Only a few slots change in each frame, beginning with the rows near
 * the middle of the view. If all rows are new, all slots change at once.
 */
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
