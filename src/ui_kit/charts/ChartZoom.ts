import { observed } from "@/core/observed";

/** Which part of a chart's time is in view, in shares of all of it. */
export class ChartZoom {
  shown = 1;
  start = 0;

  /** @param least the smallest part that can fill the chart */
  constructor(readonly least: number) {
    observed(this);
  }

  get isZoomed(): boolean {
    return this.shown < 1;
  }

  /** `place`, from 0 to 1 over the chart's width, stays where it is. */
  magnify(factor: number, place: number): void {
    const kept = this.start + place * this.shown;
    this.shown = within(this.shown / factor, this.least, 1);
    this.moveTo(kept - place * this.shown);
  }

  /** By a share of the chart's width. */
  pan(share: number): void {
    this.moveTo(this.start - share * this.shown);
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
