import { observed } from "@/core/observed";

export const ANCHOR_BAR_HEIGHT = 48;

export const anchorTabs = ["基本信息", "业绩表现", "交易规则", "基金档案"];

/** Knows where the parts of the page lie, and which of them is in view. */
export class SectionAnchors {
  isBarShown = false;
  active = 0;
  /** Where each tab's part begins; a fund may lack one. */
  private readonly tops: (number | undefined)[] = [0];
  private headerEnd = Number.POSITIVE_INFINITY;
  private isMoving = false;
  private offset = 0;

  constructor() {
    observed(this);
  }

  placeHeader(end: number): void {
    this.headerEnd = end;
  }

  place(tab: number, top: number): void {
    this.tops[tab] = top;
  }

  /** The bar comes once the header is out of sight, and goes when a good part of it is back. */
  follow(offset: number): void {
    this.offset = offset;
    if (this.isMoving) return;
    if (offset >= this.headerEnd) this.isBarShown = true;
    else if (offset <= this.headerEnd - ANCHOR_BAR_HEIGHT) this.isBarShown = false;
    if (!this.isBarShown) return;
    this.active = this.tops.findLastIndex((top) => top !== undefined && top <= offset + ANCHOR_BAR_HEIGHT + 1);
  }

  /** How far the page is scrolled for a tab: its part begins beneath the bar. */
  offsetOf(tab: number): number {
    const top = this.tops.slice(tab).find((place) => place !== undefined) ?? 0;
    return Math.max(top - ANCHOR_BAR_HEIGHT, 0);
  }

  /** While the page moves to a tab by itself, the bar stays as it is. */
  beginMove(): void {
    this.isMoving = true;
  }

  endMove(): void {
    this.isMoving = false;
    this.follow(this.offset);
  }
}
