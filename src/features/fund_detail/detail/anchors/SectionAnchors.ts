import { observed } from "@/core/observed";

export const ANCHOR_BAR_HEIGHT = 48;

export const anchorTabs = ["基本信息", "业绩表现", "交易规则", "基金档案"];

/** The positions of the parts of a fund's page, and the tab whose part is in view. */
export class SectionAnchors {
  isBarShown = false;
  active = 0;
  /** The top of each tab's part. `undefined` if the fund has no such part. */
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

  /** Called when the page scrolls. The bar appears and disappears at different offsets, to avoid a flicker. */
  follow(offset: number): void {
    this.offset = offset;
    if (this.isMoving) return;
    if (offset >= this.headerEnd) this.isBarShown = true;
    else if (offset <= this.headerEnd - ANCHOR_BAR_HEIGHT) this.isBarShown = false;
    if (!this.isBarShown) return;
    this.active = this.tops.findLastIndex((top) => top !== undefined && top <= offset + ANCHOR_BAR_HEIGHT + 1);
  }

  /** Returns the scroll offset at which a tab's part begins right below the bar. */
  offsetOf(tab: number): number {
    const top = this.tops.slice(tab).find((place) => place !== undefined) ?? 0;
    return Math.max(top - ANCHOR_BAR_HEIGHT, 0);
  }

  /** Called before the page scrolls to a selected tab. The bar stays as it is until `endMove`, to avoid a flicker. */
  beginMove(): void {
    this.isMoving = true;
  }

  endMove(): void {
    this.isMoving = false;
    this.follow(this.offset);
  }
}
