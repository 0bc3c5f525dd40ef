import { extent, minIndex, ticks } from "d3-array";
import { isFigure } from "../format/numbers";
import { within } from "./ChartZoom";

/** One line of a chart: a value for each of its times, or none where it has a gap. */
export interface ChartLine {
  values: readonly (number | undefined)[];
  color: string;
  width: number;
  /** Fills the space beneath with the line's colour, which fades out from this opacity. */
  fill?: number;
}

export interface Place {
  x: number;
  y: number;
}

interface PlotOptions {
  /** Milliseconds since the epoch. */
  times: readonly number[];
  /** The first is the one that is touched. */
  lines: readonly ChartLine[];
  width: number;
  height: number;
  /** The part of the time in view and where it begins, in shares of all of it. */
  shown: number;
  start: number;
  /** Always in view, such as 0. */
  baseline?: number;
}

/** Labels have two decimals, so values closer than this look the same. */
const FINEST = 0.01;
const DAY = 86_400_000;
/** A tap this close to a point means it. */
const REACH = 30;
/** What is marked is easier to hit than its neighbours, of which there may be several to the pixel. */
const REACH_OF_MARK = 22;

/** Where the points lie on a chart of a certain size and zoom. A scale is a line of code; d3-scale would be 50 KB. */
export class Plot {
  readonly times: readonly number[];
  readonly lines: readonly ChartLine[];
  readonly width: number;
  readonly height: number;
  /** The round values in view. */
  readonly ticks: number[];
  private readonly from: number;
  private readonly span: number;
  private readonly high: number;
  private readonly rise: number;

  constructor({ times, lines, width, height, shown, start, baseline }: PlotOptions) {
    this.times = times;
    this.lines = lines;
    this.width = width;
    this.height = height;
    const [first, last] = paddedTimes(rangeOf(times));
    this.from = first + start * (last - first);
    this.span = shown * (last - first);
    const [low, high] = paddedValues(rangeOf([...lines.flatMap((line) => this.valuesInView(line)), baseline]));
    this.high = high;
    this.rise = high - low;
    this.ticks = roundValues(low, high, height);
  }

  x(time: number): number {
    return ((time - this.from) / this.span) * this.width;
  }

  y(value: number): number {
    return ((this.high - value) / this.rise) * this.height;
  }

  valueAt(y: number): number {
    return this.high - (y / this.height) * this.rise;
  }

  /** Of a point of the first line. In a gap it is as high as the one before it, or else the next. */
  placeOf(index: number): Place | undefined {
    const time = this.times[index];
    const { values = [] } = this.lines[0] ?? {};
    const value = values[index] ?? values.slice(0, index).findLast(isFigure) ?? values.slice(index).find(isFigure);
    return time === undefined || value === undefined ? undefined : { x: this.x(time), y: this.y(value) };
  }

  /** The point of the first line that is nearest in time, or -1. Beyond an edge it is the one there. */
  indexAt(x: number): number {
    const time = this.timeAt(x);
    const values = this.lines[0]?.values ?? [];
    return minIndex(this.times, (other, index) => (values[index] === undefined ? Number.NaN : Math.abs(other - time)));
  }

  /** The nearest of the times, also where the first line has a gap. */
  timeNear(x: number): number {
    const time = this.timeAt(x);
    return this.times[minIndex(this.times, (other) => Math.abs(other - time))] ?? 0;
  }

  private timeAt(x: number): number {
    return this.from + (within(x, 0, this.width) / this.width) * this.span;
  }

  /** The point that a tap means, or -1. */
  indexNear(tap: Place, marked: readonly number[]): number {
    const distanceOf = (index: number) => {
      const place = this.placeOf(index);
      return place ? Math.hypot(place.x - tap.x, place.y - tap.y) : Number.NaN;
    };
    const mark = marked[minIndex(marked, distanceOf)];
    if (mark !== undefined && distanceOf(mark) <= REACH_OF_MARK) return mark;
    const values = this.lines[0]?.values ?? [];
    const nearest = minIndex(values, (value, index) => (value === undefined ? Number.NaN : distanceOf(index)));
    return distanceOf(nearest) <= REACH ? nearest : -1;
  }

  /** With those on both sides to which the line runs out of view. */
  private valuesInView({ values }: ChartLine) {
    const [from, to] = [this.from, this.from + this.span];
    const isSeen = (one = 0, other = one) => Math.max(one, other) >= from && Math.min(one, other) <= to;
    return values.filter(
      (_, index) =>
        isSeen(this.times[index], this.times[index - 1]) || isSeen(this.times[index], this.times[index + 1]),
    );
  }
}

type Range = [number, number] | [undefined, undefined];

/** The lowest and the highest one. */
export function rangeOf(values: Iterable<number | undefined>): Range {
  return extent(values, (value) => value);
}

/** One day alone stands in the middle. */
function paddedTimes([first = 0, last = 0]: Range): [number, number] {
  return first < last ? [first, last] : [first - DAY, last + DAY];
}

/** With some room above and below, which a level line has too. */
export function paddedValues([low = 0, high = 0]: Range): [number, number] {
  const room = Math.max((high - low) * 0.1, FINEST * 1.5);
  return [low - room, high + room];
}

function roundValues(low: number, high: number, height: number): number[] {
  const isWritten = (value: number) => Math.abs(value - Math.round(value / FINEST) * FINEST) < FINEST / 100;
  return ticks(low, high, Math.max(Math.round(height / 42), 2)).filter(isWritten);
}
