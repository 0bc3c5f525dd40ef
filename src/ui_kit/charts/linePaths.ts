import { area, line } from "d3-shape";
import type { ChartLine, Plot } from "./Plot";

/** Marks a gap in a list of indices. */
const GAP = -1;

interface LinePaths {
  line: string;
  /** The outline of the space below the line. */
  area: string;
  /** Points without neighbours. They need a dot, because no line leads to them. */
  alone: number[];
}

export function pathsOf(plot: Plot, { values, fill }: ChartLine): LinePaths {
  const x = (index: number) => plot.x(plot.times[index] ?? 0);
  const y = (index: number) => plot.y(values[index] ?? 0);
  const isPoint = (index = GAP) => index !== GAP;
  // All points out of view on one side count as one column of pixels, so that only a few of them are drawn.
  const kept = thinned(values, (index) => Math.max(-1, Math.min(Math.floor(x(index)), Math.ceil(plot.width) + 1)));
  const path = line<number>().defined(isPoint).x(x).y(y);
  const beneath = area<number>().defined(isPoint).x(x).y0(plot.height).y1(y);
  return {
    line: path(kept) ?? "",
    area: fill === undefined ? "" : (beneath(kept) ?? ""),
    alone: kept.filter((index, at) => isPoint(index) && !isPoint(kept[at - 1]) && !isPoint(kept[at + 1])),
  };
}

/**
 * Returns the indices of the points that a line needs: the first, lowest, highest and last one in each column of
 * pixels. So a line over years is drawn as fast as one over a month.
 */
export function thinned(values: ChartLine["values"], columnOf: (index: number) => number): number[] {
  const kept: number[] = [];
  let column: number[] = [];
  let at = Number.NaN;
  const finish = () => {
    kept.push(...new Set(column.sort((one, other) => one - other)));
    column = [];
  };
  for (const [index, value] of values.entries()) {
    if (value === undefined) {
      finish();
      if (kept.length > 0 && kept.at(-1) !== GAP) kept.push(GAP);
      continue;
    }
    if (columnOf(index) !== at) finish();
    at = columnOf(index);
    const [first = index, lowest = index, highest = index] = column;
    const isLower = value < (values[lowest] ?? value);
    const isHigher = value > (values[highest] ?? value);
    column = [first, isLower ? index : lowest, isHigher ? index : highest, index];
  }
  finish();
  return kept;
}
