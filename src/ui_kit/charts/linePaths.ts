import { area, line } from "d3-shape";
import type { ChartLine, Plot } from "./Plot";

/** Stands for a gap among the indexes of points. */
const GAP = -1;

interface LinePaths {
  line: string;
  /** The space between the line and the bottom. */
  area: string;
  /** Points without a neighbour, which no line shows. */
  alone: number[];
}

export function pathsOf(plot: Plot, { values, fill }: ChartLine): LinePaths {
  const x = (index: number) => plot.x(plot.times[index] ?? 0);
  const y = (index: number) => plot.y(values[index] ?? 0);
  const isPoint = (index = GAP) => index !== GAP;
  // All that lies out of view on one side counts as one column.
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
 * What a line needs at this size: of each column of pixels the first, the lowest, the highest and the last point.
 * So years of days are drawn as fast as a month.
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
