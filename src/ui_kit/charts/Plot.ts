import { extent, minIndex, ticks } from "d3-array";
import { isFigure } from "../format/numbers";
import { within } from "./ChartZoom";

/** A line of a chart, with a value for each of the chart's times. `undefined` makes a gap. */
export interface ChartLine {
  values: readonly (number | undefined)[];
  color: string;
  width: number;
  /** Fills the space below the line with its colour, which has this opacity at the top and fades out. */
  fill?: number;
}

export interface Place {
  x: number;
  y: number;
}

interface PlotOptions {
  /** In milliseconds since the epoch. */
  times: readonly number[];
  lines: readonly ChartLine[];
  width: number;
  height: number;
  /** The part of the time that is in view: its length (`shown`) and its `start`, as fractions of the whole time. */
  shown: number;
  start: number;
  baseline?: number;
}

/** The smallest difference that the labels show, because they have two decimals. */
const FINEST = 0.01;
const DAY = 86_400_000;
/** In points. A tap selects a point within this distance. */
const REACH = 30;
/** In points. A tap prefers a marked point within this distance to a nearer one without a mark. */
const REACH_OF_MARK = 22;

/** Converts times and values to places on a chart. d3-scale would add 50 KB for these few lines. */
export class Plot {
  readonly times: readonly number[];
  readonly lines: readonly ChartLine[];
  readonly width: number;
  readonly height: number;
  /** The round values that are labelled at the axis. */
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

  /**
   * Returns the place of a point of the first line. A point in a gap is as high as the point before the gap, or else
   * the one after it.
   */
  placeOf(index: number): Place | undefined {
    const time = this.times[index];
    const { values = [] } = this.lines[0] ?? {};
    const value = values[index] ?? values.slice(0, index).findLast(isFigure) ?? values.slice(index).find(isFigure);
    return time === undefined || value === undefined ? undefined : { x: this.x(time), y: this.y(value) };
  }

  /** Returns the index of the first line's point that is nearest to `x`, or -1 if the line has no points. */
  indexAt(x: number): number {
    const time = this.timeAt(x);
    const values = this.lines[0]?.values ?? [];
    return minIndex(this.times, (other, index) => (values[index] === undefined ? Number.NaN : Math.abs(other - time)));
  }

  /** Returns the time of the chart that is nearest to `x`, even if the first line has a gap there. */
  timeNear(x: number): number {
    const time = this.timeAt(x);
    return this.times[minIndex(this.times, (other) => Math.abs(other - time))] ?? 0;
  }

  private timeAt(x: number): number {
    return this.from + (within(x, 0, this.width) / this.width) * this.span;
  }

  /** Returns the index of the point that a tap selects, or -1. `marked` has the indices of the marked points. */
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

  /** Returns the values in view, and the next one on each side, because the line continues to them. */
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

/** Returns the lowest and the highest value. */
export function rangeOf(values: Iterable<number | undefined>): Range {
  return extent(values, (value) => value);
}

/** If there is only one time, adds a day on both sides, so that its point is in the middle. */
function paddedTimes([first = 0, last = 0]: Range): [number, number] {
  return first < last ? [first, last] : [first - DAY, last + DAY];
}

/** Adds some room above and below the values, even if all are the same. */
export function paddedValues([low = 0, high = 0]: Range): [number, number] {
  const room = Math.max((high - low) * 0.1, FINEST * 1.5);
  return [low - room, high + room];
}

function roundValues(low: number, high: number, height: number): number[] {
  const isWritten = (value: number) => Math.abs(value - Math.round(value / FINEST) * FINEST) < FINEST / 100;
  return ticks(low, high, Math.max(Math.round(height / 42), 2)).filter(isWritten);
}
