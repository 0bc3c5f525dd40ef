import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { onReturnOrLogin } from "./onReturn";

export interface Portion<T> {
  items: T[];
  /** Whether this was the last page. */
  isLast: boolean;
}

/** What a list shows below its rows. */
export type ListEnding = "loading" | "failed" | "empty" | "end";

interface PagedLoaderOptions<T> {
  life: Lifetime;
  /** Pages count from 1. `above` are the rows of those before. */
  load: (page: number, above: T[]) => Promise<Portion<T>>;
  /** Tells the rows apart: one that has moved on into the next page meanwhile isn't shown twice. */
  keyOf?: (row: T) => string | undefined;
  /** As for `Loader`. */
  ages?: boolean;
  onFailed?: (error: Error) => void;
}

/** Loads a list page by page: one request at a time, and on to the next page only after a success. */
export class PagedLoader<T> {
  rows: T[] = [];
  isLoading = false;
  isRefreshing = false;
  hasFailed = false;
  hasAll = false;
  /** Those asked for last. */
  private pages = { first: 1, last: 0 };
  private round = 0;

  constructor(private readonly options: PagedLoaderOptions<T>) {
    observed(this);
    if (options.ages) onReturnOrLogin(options.life, (wasLongAway) => (wasLongAway || this.hasFailed) && this.renew());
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

  /**
   * The same by the page itself, which tells a failure only where there is nothing to show. As many pages come as are
   * there, so that the user stays where he is.
   */
  async renew(): Promise<void> {
    await this.request(1, Math.max(this.pages.last, 1), { isAsked: false });
  }

  /** The next page, or once more the one that failed. */
  async loadMore(): Promise<void> {
    if (this.isLoading) return;
    const { first, last } = this.pages;
    if (this.hasFailed) await this.request(first, last);
    else if (!this.hasAll) await this.request(last + 1);
  }

  private async request(first: number, last = first, by = { isAsked: true }): Promise<void> {
    const round = ++this.round;
    const session = sessionStore.generation;
    const isLatest = () => !this.options.life.isOver && round === this.round;
    this.pages = { first, last };
    this.isLoading = true;
    this.hasFailed = false;
    try {
      let rows = first === 1 ? [] : this.rows;
      let hasAll = false;
      for (let page = first; page <= last && !hasAll; page++) {
        const { items, isLast } = await this.options.load(page, rows);
        if (!isLatest()) return;
        rows = [...rows, ...this.withoutKnown(items, rows)];
        hasAll = isLast;
      }
      // A page of an earlier session's list has no place in this one's.
      if (session === sessionStore.generation) this.succeed(rows, hasAll);
      else await this.request(1, 1, by);
    } catch (error) {
      if (isLatest()) this.fail(error as Error, by);
      repeatAfterCaptcha(error, isLatest, () => this.request(first, last, by));
    }
  }

  private succeed(rows: T[], hasAll: boolean): void {
    this.rows = rows;
    this.hasAll = hasAll;
    this.isLoading = this.isRefreshing = false;
  }

  private withoutKnown(items: T[], rows: T[]): T[] {
    const { keyOf } = this.options;
    if (!keyOf) return items;
    const known = new Set(rows.map(keyOf));
    return items.filter((item) => keyOf(item) === undefined || !known.has(keyOf(item)));
  }

  private fail(error: Error, { isAsked }: { isAsked: boolean }): void {
    this.hasFailed = true;
    this.isLoading = this.isRefreshing = false;
    // A list that is known to be empty has something to show, too.
    const hasNothing = this.rows.length === 0 && !this.hasAll;
    if (isAsked || hasNothing) this.options.onFailed?.(error);
  }
}
