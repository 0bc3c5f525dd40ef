/*
 * Tests `RowDrag` without a list or a screen: the callbacks record what it asks for, and animation
 * frames wait in an array until a test runs them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { RowDrag } from "./RowDrag";

const frames: (() => void)[] = [];
const moves: [from: number, to: number][] = [];
let top: number;
let scrolled: number;

/** Begins to drag a row in a list of ten rows, of which four and a half are visible. */
function takeRow(index: number): RowDrag {
  const drag = new RowDrag({
    rowHeight: 20,
    length: () => 10,
    height: () => 90,
    scrollTo: (offset) => {
      scrolled = offset;
    },
    onMove: (from, to) => moves.push([from, to]),
  });
  drag.take(index, (at) => {
    top = at;
  });
  return drag;
}

/**
 * The digit at position n is the place of row n.
 */
const places = (drag: RowDrag) => Array.from({ length: 10 }, (_, index) => drag.placeOf(index)).join("");

beforeEach(() => {
  frames.length = moves.length = scrolled = 0;
  vi.stubGlobal("requestAnimationFrame", (frame: () => void) => frames.push(frame));
  vi.stubGlobal("cancelAnimationFrame", () => {
    frames.length = 0;
  });
});

test("the other rows make room for a dragged row until it is dropped or the drag is cancelled", () => {
  const drag = takeRow(1);
  drag.move(45);
  // Row 1 starts at 20, so it is now at 65, and 65 / 20 rounds to place 3. Rows 2 and 3 move up.
  expect([top, places(drag)]).toEqual([65, "0312456789"]);
  drag.move(-45);
  expect([top, places(drag)]).toEqual([0, "1023456789"]);
  drag.putDown();
  drag.take(2, () => {});
  drag.move(40);
  drag.letGo();
  // Taking the row again must forget place 4 of the cancelled drag, so this drop moves nothing.
  drag.take(2, () => {});
  drag.putDown();
  expect([moves, places(drag)]).toEqual([[[1, 0]], "0123456789"]);
});

test("the list scrolls to its end while a row is held below its edge", () => {
  const drag = takeRow(3);
  drag.move(40);
  // At 14 points per frame, the furthest offset of 200 - 90 = 110 is reached after 8 frames.
  for (let frame = 0; frame < 100; frame++) frames.shift()?.();
  expect([scrolled, top, drag.to]).toEqual([110, 180, 9]);
  drag.putDown();
  expect([moves, frames.length]).toEqual([[[3, 9]], 0]);
});
