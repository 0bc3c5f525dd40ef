import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";

export interface Portion<T> {
  items: T[];
  /** Whether this was the last page. */
  isLast: boolean;
}

/** What a list shows below its rows. */
export type ListEnding = "loading" | "failed" | "empty" | "end";

interface PagedLoaderOptions<T> {
  life: Lifetime;
  /** Pages count from 1. */
  load: (page: number) => Promise<Portion<T>>;
  /** Tells the rows apart: one that has moved on into the next page meanwhile isn't shown twice. */
  keyOf?: (row: T) => string | undefined;
  onFailed?: (error: Error) => void;
}

/** Loads a list page by page: one request at a time, and on to the next page only after a success. */
export class PagedLoader<T> {
  rows: T[] = [];
  isLoading = false;
  isRefreshing = false;
  hasFailed = false;
  hasAll = false;
  /** The one asked for last. */
  private page = 0;
  private round = 0;

  constructor(private readonly options: PagedLoaderOptions<T>) {
    observed(this);
  }

  get ending(): ListEnding {
    if (this.hasFailed) return "failed";
    if (!this.hasAll) return "loading";
    return this.rows.length === 0 ? "empty" : "end";
  }

  /** From the first page on; the rows stay in view until its reply is there. */
  async refresh(): Promise<void> {
    this.isRefreshing = this.rows.length > 0;
    await this.request(1);
  }

  /** The same by the page itself, which tells a failure only where there is nothing to show. */
  async renew(): Promise<void> {
    await this.request(1, { isAsked: false });
  }

  /** The next page, or once more the one that failed. */
  async loadMore(): Promise<void> {
    if (this.isLoading) return;
    if (this.hasFailed) await this.request(this.page);
    else if (!this.hasAll) await this.request(this.page + 1);
  }

  private async request(page: number, by = { isAsked: true }): Promise<void> {
    const round = ++this.round;
    const session = sessionStore.generation;
    const isLatest = () => !this.options.life.isOver && round === this.round;
    this.page = page;
    this.isLoading = true;
    this.hasFailed = false;
    try {
      const portion = await this.options.load(page);
      if (!isLatest()) return;
      // A page of an earlier session's list has no place in this one's.
      if (session === sessionStore.generation) this.succeed(portion);
      else await this.request(1, by);
    } catch (error) {
      if (isLatest()) this.fail(error as Error, by);
      repeatAfterCaptcha(error, isLatest, () => this.request(page, by));
    }
  }

  private succeed({ items, isLast }: Portion<T>): void {
    this.rows = this.page === 1 ? items : [...this.rows, ...this.withoutShown(items)];
    this.hasAll = isLast;
    this.isLoading = this.isRefreshing = false;
  }

  private withoutShown(items: T[]): T[] {
    const { keyOf } = this.options;
    if (!keyOf) return items;
    const shown = new Set(this.rows.map(keyOf));
    return items.filter((item) => keyOf(item) === undefined || !shown.has(keyOf(item)));
  }

  private fail(error: Error, { isAsked }: { isAsked: boolean }): void {
    this.hasFailed = true;
    this.isLoading = this.isRefreshing = false;
    // A list that is known to be empty has something to show, too.
    const hasNothing = this.rows.length === 0 && !this.hasAll;
    if (isAsked || hasNothing) this.options.onFailed?.(error);
  }
}
