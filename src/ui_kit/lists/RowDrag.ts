import { observed } from "@/core/observed";

interface DraggedList {
  rowHeight: number;
  length: () => number;
  /** The height of the visible part. */
  height: () => number;
  scrollTo: (offset: number) => void;
  onMove: (from: number, to: number) => void;
}

/** In points. The list scrolls at most this far per frame, while the user holds a row at the list's edge. */
const FASTEST = 14;

/** Lets the user drag a row of a list to another place. The other rows make room for it. */
export class RowDrag {
  /** The index of the dragged row. `undefined` if no row is dragged. */
  from: number | undefined = undefined;
  /** The index at which the row would be dropped now. */
  to = 0;
  /** In points. How far the list is scrolled. */
  private scrolled = 0;
  /** The value of `scrolled` when the drag began. */
  private scrolledBefore = 0;
  private fingerMoved = 0;
  private nextFrame = 0;
  private showAt: (top: number) => void = () => {};

  constructor(private readonly list: DraggedList) {
    observed(this);
  }

  /** Begins to drag a row. `showAt` moves the row to a distance from the top of the list. */
  take(index: number, showAt: (top: number) => void): void {
    this.from = index;
    this.to = index;
    this.showAt = showAt;
    this.fingerMoved = 0;
    this.scrolledBefore = this.scrolled;
    this.scrollAtEdge();
  }

  /** Called when the finger has moved by `distance` since the drag began. */
  move(distance: number): void {
    this.fingerMoved = distance;
    this.follow();
  }

  putDown(): void {
    const { from, to, list } = this;
    this.letGo();
    if (from !== undefined && from !== to) list.onMove(from, to);
  }

  /** Ends the drag without moving the row to another place. */
  letGo(): void {
    cancelAnimationFrame(this.nextFrame);
    this.from = undefined;
  }

  /** Called when the list has scrolled. Ignored during a drag, because this class then scrolls the list itself. */
  scrolledTo(offset: number): void {
    if (this.from === undefined) this.scrolled = offset;
  }

  /** Returns the index at which a row is shown during the drag. */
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
