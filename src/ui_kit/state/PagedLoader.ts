import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { MOMENT, type Renewal, tellLoadFailure } from "./Loader";
import { reloadOnReturn } from "./onReturn";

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
  hasAll = false;
  /** How many pages the rows are from. */
  private pages = 0;
  /** How many there are to be: one more once the user has come to the end of the rows. */
  private wanted = 1;
  /** Why the last request failed; `undefined` once another one is under way. */
  error: Error | undefined = undefined;
  /** The first page of the last request that failed. */
  private failedFrom = 1;
  private round = 0;
  /** The user has changed the rows since they were loaded. */
  private isChanged = false;

  constructor(private readonly options: PagedLoaderOptions<T>) {
    observed(this);
    reloadOnReturn(this, options);
  }

  get hasFailed(): boolean {
    return this.error !== undefined;
  }

  get ending(): ListEnding {
    if (this.hasFailed) return "failed";
    if (!this.hasAll) return "loading";
    return this.rows.length === 0 ? "empty" : "end";
  }

  /** A list that is known to be empty has something to show, too. */
  get hasNothing(): boolean {
    return this.rows.length === 0 && !this.hasAll;
  }

  /** By these the rows are known again when others have come before them. Of those that share a key, each has its own. */
  get keys(): string[] {
    const counts = new Map<string, number>();
    return this.rows.map((row) => {
      const key = this.options.keyOf?.(row) ?? "";
      const count = counts.get(key) ?? 0;
      counts.set(key, count + 1);
      return `${key} ${count}`;
    });
  }

  /** For the user, from the first page on; the rows stay in view until its reply is there. */
  async refresh(): Promise<void> {
    this.wanted = 1;
    await this.request(1, true);
  }

  /** For the page itself. As many pages come as are there, so that the user stays where he is. */
  async renew({ isChanged = false }: Renewal = {}): Promise<void> {
    if (isChanged && !this.hasNothing) {
      this.isChanged = true;
      this.options.life.after(MOMENT, () => this.forgetChanged());
    }
    // A refresh that failed has asked for fewer.
    this.wanted = Math.max(this.wanted, this.pages);
    await this.request(1, false);
  }

  /** The user has come to the end of the rows, where the list tells a failure: the next page, or as he asks, that again. */
  async loadMore(): Promise<void> {
    if (this.hasAll && !this.hasFailed) return;
    this.wanted = Math.max(this.wanted, this.pages + 1);
    // What is under way goes on as far as that.
    if (!this.isLoading) await this.request(this.hasFailed ? this.failedFrom : this.wanted, this.hasFailed);
  }

  private async request(
    first: number,
    isAsked: boolean,
    known = { rows: first === 1 ? [] : this.rows, pages: first - 1 },
  ): Promise<void> {
    const round = ++this.round;
    const session = sessionStore.generation;
    const isLatest = () => !this.options.life.isOver && round === this.round;
    const isSameSession = () => session === sessionStore.generation;
    this.isLoading = true;
    this.error = undefined;
    let { rows, pages } = known;
    try {
      let hasAll = false;
      while (pages < this.wanted && !hasAll) {
        const { items, isLast } = await this.options.load(pages + 1, rows);
        if (!isLatest()) return;
        rows = [...rows, ...this.withoutKnown(items, rows)];
        hasAll = isLast;
        pages++;
      }
      if (isSameSession()) this.succeed(rows, pages, hasAll);
    } catch (error) {
      if (isLatest() && isSameSession()) this.fail(error as Error, first, isAsked);
      // It goes on with the page that wanted the captcha: each might want one.
      repeatAfterCaptcha(error, isLatest, () => this.request(first, isAsked, { rows, pages }));
    }
    // The session has ended or changed meanwhile. The rows belong to the earlier user, and a guest may get some too.
    if (isLatest() && !isSameSession()) await this.request(1, false);
  }

  private succeed(rows: T[], pages: number, hasAll: boolean): void {
    this.rows = rows;
    this.pages = this.wanted = pages;
    this.hasAll = hasAll;
    this.isChanged = this.isLoading = false;
  }

  private withoutKnown(items: T[], rows: T[]): T[] {
    const { keyOf } = this.options;
    if (!keyOf) return items;
    const known = new Set(rows.map(keyOf));
    return items.filter((item) => keyOf(item) === undefined || !known.has(keyOf(item)));
  }

  private fail(error: Error, first: number, isAsked: boolean): void {
    this.forgetChanged();
    this.error = error;
    this.failedFrom = first;
    this.isLoading = false;
    const isTold = isAsked || this.round === 1;
    tellLoadFailure(error, isAsked, isTold ? this.options.onFailed : undefined);
  }

  private forgetChanged(): void {
    if (!this.isChanged) return;
    this.rows = [];
    this.pages = 0;
    this.hasAll = false;
  }
}
