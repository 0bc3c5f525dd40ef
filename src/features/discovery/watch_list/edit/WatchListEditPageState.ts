/*
 * Ticks are kept as fund codes, apart from `rows`, so they survive a move. `rows` and `listBefore`
 * start as the same value, so edits replace `rows` with a new array instead of altering it.
 * `finish` merges the result with the store's list of that moment, then closes the page.
 */
import { observable } from "mobx";
import { watchListStore } from "@/api/watch_list";
import { observed } from "@/core/observed";
import type { WatchListItem } from "@/core/store/recordAdapters";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** A copy of the watch list, which the user edits. The list itself changes when the user taps 完成. */
export class WatchListEditPageState {
  rows = watchListStore.list;
  private readonly ticked = observable.set<string>();
  private readonly listBefore = watchListStore.list;

  constructor(private readonly page: PageHandle) {
    observed(this);
  }

  get tickedCount(): number {
    return this.ticked.size;
  }

  get isAllTicked(): boolean {
    // Comparing counts is enough, because `deleteTicked` clears the ticks along with their rows.
    // An empty list doesn't count as ticked.
    return this.rows.length > 0 && this.tickedCount === this.rows.length;
  }

  isTicked({ code = "" }: WatchListItem): boolean {
    return this.ticked.has(code);
  }

  toggle({ code = "" }: WatchListItem): void {
    if (!this.ticked.delete(code)) this.ticked.add(code);
  }

  toggleAll(): void {
    this.ticked.replace(this.isAllTicked ? [] : codesOf(this.rows));
  }

  moveToTop(row: WatchListItem): void {
    this.move(this.rows.indexOf(row), 0);
  }

  move(from: number, to: number): void {
    const rows = [...this.rows];
    // The inner `splice` runs first, so `to` counts without the moved row: `move(0, 3)` turns 1 3
    // 4 5 into 3 4 5 1.
    rows.splice(to, 0, ...rows.splice(from, 1));
    this.rows = rows;
  }

  deleteTicked(): void {
    this.rows = this.rows.filter((row) => !this.isTicked(row));
    this.ticked.clear();
  }

  /** Saves the edited list. Funds that another phone has added or removed meanwhile stay added or removed. */
  finish(): void {
    watchListStore.restore(this.listBefore);
    const now = watchListStore.list;
    const codesBefore = codesOf(this.listBefore);
    // With 1 2 3 4 5 before, 7 1 2 3 4 now and 4 3 5 1 in `rows`, `added` is 7 and `kept` is 4 3
    // 1, because `?? []` drops fund 5.
    const added = now.filter(({ code = "" }) => !codesBefore.has(code));
    const kept = this.rows.flatMap(({ code }) => now.find((fund) => fund.code === code) ?? []);
    if (added.length + kept.length > 0) watchListStore.reorder([...added, ...kept]);
    else watchListStore.clearAll();
    this.page.close();
  }
}

function codesOf(funds: WatchListItem[]): Set<string> {
  return new Set(funds.map(({ code = "" }) => code));
}
