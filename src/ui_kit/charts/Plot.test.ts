/*
 * Checks the geometry of charts without rendering: which points are drawn, where they are, what a
 * tap selects, and how the scale, the labels and the notes fit in. Most tests build a plot of 300
 * by 200 points with `plotOf` and compare its results with positions worked out by hand or by the
 * plot itself.
 */
import { expect, test } from "vitest";
import { marginsOf } from "./Axes";
import { ChartZoom } from "./ChartZoom";
import { pathsOf, thinned } from "./linePaths";
import { NOTE, placeNotes, textWidth } from "./noteLayout";
import { type ChartLine, Plot } from "./Plot";
import { spread } from "./spread";

const DAY = 86_400_000;

/**
 * The points are a day apart, so in a whole chart of several points, index i lies at x = 300 * i /
 * (length - 1).
 */
function plotOf(values: ChartLine["values"], { shown = 1, start = 0 } = {}) {
  const times = values.map((_, index) => index * DAY);
  return new Plot({ times, lines: [{ values, color: "red", width: 1 }], width: 300, height: 200, shown, start });
}

test("a line over years needs only a few points for each column, and keeps its peaks", () => {
  // Both peaks fall into column 123 (1234 / 10 and 1236 / 10, rounded down), so a column has to
  // keep its highest and its lowest value.
  const values = Array.from({ length: 3000 }, (_, index) => (index === 1234 ? 99 : index === 1236 ? -99 : index % 7));
  const kept = thinned(values, (index) => Math.floor(index / 10));
  expect(kept.length).toBeLessThanOrEqual(4 * 300);
  expect(kept).toEqual([...kept].sort((one, other) => one - other));
  expect(kept).toEqual(expect.arrayContaining([0, 1234, 1236, 2999]));
});

test("a line is interrupted by a gap, and a point between two gaps is still drawn", () => {
  const plot = plotOf([undefined, 1, 2, undefined, undefined, 3, undefined]);
  const { line, alone } = pathsOf(plot, plot.lines[0] as ChartLine);
  expect(line.match(/M/g)).toHaveLength(2);
  expect(alone).toEqual([5]);
  // Index 0 is a gap. Its distance counts as NaN, which `minIndex` skips, so the nearest point is
  // 1.
  expect(plot.indexAt(0)).toBe(1);
  expect(
    [0, 300].map((x) => plot.timeNear(x)),
    "the whole chart has dates below, even at a gap",
  ).toEqual([0, 6 * DAY]);
});

test("a point in a gap is drawn at the height of the line, and can be tapped only if it is marked", () => {
  const plot = plotOf([undefined, 1, 2, undefined, 3, undefined]);
  // Index 0 has no value before it and takes the 1 after it. Index 3 takes the 2 before it, and 5
  // takes the 3.
  expect([0, 3, 5].map((index) => plot.placeOf(index)?.y)).toEqual([1, 2, 3].map((value) => plot.y(value)));
  const tap = { x: plot.x(3 * DAY), y: plot.y(2) };
  // The points are 60 apart, so without the mark the neighbours of the gap are out of reach, which
  // is 30.
  expect([plot.indexNear(tap, [3]), plot.indexNear(tap, [])]).toEqual([3, -1]);
});

test.each([
  ["one point", [3.21]],
  ["level", [1.5, 1.5, 1.5]],
  ["all below zero", [-1234, -1240.5]],
  ["closer than the labels can show", [1.512, 1.5121]],
])("%s: all points are in view, and all labels are different", (_, values) => {
  const plot = plotOf(values);
  for (const index of values.keys()) {
    const { x, y } = plot.placeOf(index) ?? { x: Number.NaN, y: Number.NaN };
    expect(x >= 0 && x <= 300 && y > 0 && y < 200).toBe(true);
  }
  // For the values around 1.512 the ticks are 0.005 apart. Those such as 1.505 are filtered out,
  // since two decimals can't show them.
  const labels = plot.ticks.map((tick) => tick.toFixed(2));
  expect(labels.length).toBeGreaterThan(0);
  expect(new Set(labels).size).toBe(labels.length);
});

test.each([990, -990, 9.5, 0.2])("there is room for the labels of values up to %d", (most) => {
  const valueText = (value: number) => `${value.toFixed(2)}%`;
  const plot = plotOf([0, most]);
  const { left } = marginsOf({ size: 10, valueText, timeText: String }, plot.lines);
  for (const tick of plot.ticks) expect(textWidth(valueText(tick), 10)).toBeLessThan(left - 5);
});

test("zooming in keeps the place under the fingers, and fits the scale to the values in view", () => {
  const zoom = new ChartZoom(0.1);
  zoom.magnify(4, 0.5);
  // The middle, 0.5, stays in place: a quarter of the time is shown, from 0.5 - 0.5 * 0.25 =
  // 0.375.
  expect([zoom.shown, zoom.start]).toEqual([0.25, 0.375]);
  // Would move the start to 2.875, but it stops at 0.75, where the end of the time is at the right
  // edge.
  zoom.pan(-10);
  zoom.magnify(100, 1);
  expect([zoom.shown, zoom.start]).toEqual([0.1, 0.9]);
  // Shows indices 95 to 100. The values of 1000 end at 89, so they must not stretch the scale.
  const plot = plotOf([...Array(90).fill(1000), ...Array(11).fill(1)], { shown: 0.05, start: 0.95 });
  expect(plot.valueAt(0)).toBeLessThan(2);
  expect([plot.indexAt(-200), plot.indexAt(500)]).toEqual([95, 100]);
});

test("a tap selects a marked point within reach rather than a nearer one", () => {
  // The points are 0.5 apart, so the tap at 150 hits index 300. Index 290 is 5 away, within the
  // reach of a mark, but 200 is 50 away.
  const plot = plotOf(Array(601).fill(1));
  const y = plot.y(1);
  expect(plot.indexNear({ x: 150, y }, [290])).toBe(290);
  expect(plot.indexNear({ x: 150, y }, [200])).toBe(300);
  expect(plot.indexNear({ x: 150, y: y - 40 }, [300])).toBe(-1);
});

test("notes neither cover each other nor leave the chart", () => {
  const plot = plotOf(Array.from({ length: 100 }, (_, index) => Math.sin(index / 10)));
  const notes = Array.from({ length: 50 }, (_, index) => ({ index: index * 2, text: "买入", color: "red" }));
  const placed = placeNotes(notes, plot);
  // Notes may be left out for lack of room, but at least 16 of the 50 must be placed.
  expect(placed.length).toBeGreaterThan(15);
  for (const [rank, { left, top, width }] of placed.entries()) {
    expect(left >= 0 && left + width <= 300 && top >= 0 && top + NOTE.height <= 200).toBe(true);
    // Compares each pair once. One width serves for both notes, because all have the same text.
    const covered = placed
      .slice(rank + 1)
      .filter((other) => Math.abs(other.left - left) < width && Math.abs(other.top - top) < NOTE.height);
    expect(covered).toEqual([]);
  }
});

test("values beside points that are close together don't overlap", () => {
  // The results keep the order of the input. 52 is pushed to 50 + 16, while 10 is far enough away
  // to stay.
  expect(spread([50, 52, 10], 16, 100)).toEqual([50, 66, 10]);
  // The limit of 100 leaves no room above, so the lower values move down in steps of 16.
  expect(spread([99, 98, 97], 16, 100)).toEqual([100, 84, 68]);
});
