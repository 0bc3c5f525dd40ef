import { observed } from "@/core/observed";

interface DraggedList {
  rowHeight: number;
  length: () => number;
  /** Of the part in view. */
  height: () => number;
  scrollTo: (offset: number) => void;
  onMove: (from: number, to: number) => void;
}

/** So far a frame scrolls the list at most, while a row is held at its edge. */
const FASTEST = 14;

/** A row on its way to another place, around which the others make room. */
export class RowDrag {
  /** Where the row was taken; undefined while there is none. */
  from: number | undefined = undefined;
  /** Where it would be put down now. */
  to = 0;
  /** How far the list is scrolled. */
  private scrolled = 0;
  private scrolledBefore = 0;
  private fingerMoved = 0;
  private nextFrame = 0;
  private showAt: (top: number) => void = () => {};

  constructor(private readonly list: DraggedList) {
    observed(this);
  }

  /** `showAt` moves the row itself. */
  take(index: number, showAt: (top: number) => void): void {
    this.from = index;
    this.to = index;
    this.showAt = showAt;
    this.fingerMoved = 0;
    this.scrolledBefore = this.scrolled;
    this.scrollAtEdge();
  }

  /** So far from where it was taken. */
  move(distance: number): void {
    this.fingerMoved = distance;
    this.follow();
  }

  putDown(): void {
    const { from, to, list } = this;
    this.letGo();
    if (from !== undefined && from !== to) list.onMove(from, to);
  }

  /** Back to where it was. */
  letGo(): void {
    cancelAnimationFrame(this.nextFrame);
    this.from = undefined;
  }

  /** The list was scrolled by the user. */
  scrolledTo(offset: number): void {
    if (this.from === undefined) this.scrolled = offset;
  }

  /** Where a row lies meanwhile. */
  placeOf(index: number): number {
    const { from, to } = this;
    if (from === undefined) return index;
    if (index === from) return to;
    if (index > from && index <= to) return index - 1;
    if (index < from && index >= to) return index + 1;
    return index;
  }

  private follow(): void {
    const { rowHeight, length } = this.list;
    const top = (this.from ?? 0) * rowHeight + this.fingerMoved + this.scrolled - this.scrolledBefore;
    const within = Math.min(Math.max(top, 0), (length() - 1) * rowHeight);
    this.showAt(within);
    this.to = Math.round(within / rowHeight);
  }

  private scrollAtEdge(): void {
    const { rowHeight, length, height, scrollTo } = this.list;
    const above = (this.from ?? 0) * rowHeight + this.fingerMoved - this.scrolledBefore;
    const below = height() - above - rowHeight;
    const part = above < 0 ? above / rowHeight : below < 0 ? -below / rowHeight : 0;
    const furthest = Math.max(length() * rowHeight - height(), 0);
    const next = Math.min(Math.max(this.scrolled + FASTEST * Math.min(Math.max(part, -1), 1), 0), furthest);
    if (next !== this.scrolled) {
      this.scrolled = next;
      scrollTo(next);
      this.follow();
    }
    this.nextFrame = requestAnimationFrame(() => this.scrollAtEdge());
  }
}
