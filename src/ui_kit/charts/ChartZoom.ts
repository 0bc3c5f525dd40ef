import { observed } from "@/core/observed";

/** The part of a chart's time that is in view: its length (`shown`) and its `start`, as fractions of the whole time. */
export class ChartZoom {
  shown = 1;
  start = 0;

  /** @param least the smallest value of `shown` */
  constructor(readonly least: number) {
    observed(this);
  }

  get isZoomed(): boolean {
    return this.shown < 1;
  }

  /** Zooms in by `factor`. The point at `place`, from 0 (left) to 1 (right), doesn't move. */
  magnify(factor: number, place: number): void {
    const kept = this.start + place * this.shown;
    this.shown = within(this.shown / factor, this.least, 1);
    this.moveTo(kept - place * this.shown);
  }

  /** Moves the chart to the right by a fraction of its width. */
  pan(fraction: number): void {
    this.moveTo(this.start - fraction * this.shown);
  }

  reset(): void {
    this.shown = 1;
    this.start = 0;
  }

  private moveTo(start: number): void {
    this.start = within(start, 0, 1 - this.shown);
  }
}

export function within(value: number, least: number, most: number): number {
  return Math.max(Math.min(value, most), least);
}
