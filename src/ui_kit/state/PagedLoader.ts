import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { Loader, type Renewal } from "./Loader";

export interface Portion<T> {
  items: T[];
  isLast: boolean;
}

/** What a list shows below its rows. */
export type ListEnding = "loading" | "failed" | "empty" | "end";

interface PagedLoaderOptions<T> {
  life: Lifetime;
  /** Loads a page. Pages count from 1. `above` contains the rows of the earlier pages. */
  load: (page: number, above: T[]) => Promise<Portion<T>>;
  /** Returns a row's id. With it, a row that moves to the next page between two requests is shown only once. */
  keyOf?: (row: T) => string | undefined;
  /** Whether the rows change with time, such as prices. They are reloaded when the user returns after a while. */
  ages?: boolean;
  onFailed?: (error: Error) => void;
}

/** The rows that have been loaded so far. */
interface Rows<T> {
  rows: T[];
  /** The number of loaded pages. */
  pages: number;
  hasAll: boolean;
}

const nothing: Rows<never> = { rows: [], pages: 0, hasAll: false };

/** The first and the last page that a request loads. */
interface Span {
  first: number;
  /** Grows if the user reaches the end of the rows during the request. */
  last: number;
}

/** Loads a list page by page, while the user scrolls. */
export class PagedLoader<T> {
  private readonly loader: Loader<Rows<T>>;
  /** The pages of the next request. `undefined` if it reloads the whole list. */
  private next: Span | undefined = undefined;
  /** The pages of the latest request. */
  private span: Span = { first: 1, last: 1 };

  constructor(private readonly options: PagedLoaderOptions<T>) {
    const { life, ages, onFailed } = options;
    this.loader = new Loader({ life, load: () => this.load(), ages, onFailed });
    observed(this);
  }

  get rows(): T[] {
    return this.loaded.rows;
  }

  get hasAll(): boolean {
    return this.loaded.hasAll;
  }

  get isLoading(): boolean {
    return this.loader.isLoading;
  }

  /** Why the list couldn't be loaded. `undefined` after a success, and while the list is loading for the user. */
  get error(): Error | undefined {
    return this.loader.isAwaited ? undefined : this.loader.error;
  }

  get hasFailed(): boolean {
    return this.error !== undefined;
  }

  get ending(): ListEnding {
    if (this.hasFailed) return "failed";
    if (!this.hasAll) return "loading";
    return this.rows.length === 0 ? "empty" : "end";
  }

  /** Whether neither rows nor the message for an empty list can be shown yet. */
  get hasNothing(): boolean {
    return this.rows.length === 0 && !this.hasAll;
  }

  /** The keys of the rows. With `keyOf` they stay the same when new rows come above. Rows with equal ids are numbered. */
  get keys(): string[] {
    const counts = new Map<string, number>();
    return this.rows.map((row) => {
      const key = this.options.keyOf?.(row) ?? "";
      const count = counts.get(key) ?? 0;
      counts.set(key, count + 1);
      return `${key} ${count}`;
    });
  }

  /** Reloads the list, and calls `onFailed` after a failure. The old rows stay until the first page has come. */
  refresh(): Promise<void> {
    this.next = { first: 1, last: 1 };
    return this.loader.load();
  }

  /** Reloads as many pages as before, to keep the user's place. Calls `onFailed` only for the list's first request. */
  renew(renewal?: Renewal): Promise<void> {
    this.next = undefined;
    return this.loader.renew(renewal);
  }

  /** Reloads after a failure, unless that would open a captcha again that the user has closed. */
  retry(): void {
    this.loader.retry();
  }

  /** Called at the end of the rows. Loads the next page, or repeats the request that has failed. */
  async loadMore(): Promise<void> {
    const { hasFailed, span, loader } = this;
    if (this.hasAll && !hasFailed) return;
    span.last = Math.max(span.last, this.loaded.pages + 1);
    // A running request loads all pages of its span, so no second request is needed. But after a failure, the running
    // request is the list's own retry, which shows no spinner. The user's request replaces it.
    if (this.isLoading && !hasFailed) return;
    this.next = { first: hasFailed ? span.first : span.last, last: span.last };
    await (hasFailed ? loader.load() : loader.renew());
  }

  private get loaded(): Rows<T> {
    return this.loader.value ?? nothing;
  }

  private async load(): Promise<Rows<T>> {
    const { life, load } = this.options;
    const span = this.next ?? { first: 1, last: Math.max(this.span.last, this.loaded.pages) };
    this.next = undefined;
    this.span = span;
    let { rows, pages, hasAll }: Rows<T> = span.first === 1 ? nothing : this.loaded;
    while (pages < span.last && !hasAll && span === this.span && !life.isOver) {
      const { items, isLast } = await load(pages + 1, rows);
      rows = [...rows, ...this.withoutKnown(items, rows)];
      hasAll = isLast;
      pages++;
    }
    span.last = pages;
    return { rows, pages, hasAll };
  }

  private withoutKnown(items: T[], rows: T[]): T[] {
    const { keyOf } = this.options;
    if (!keyOf) return items;
    const known = new Set(rows.map(keyOf));
    return items.filter((item) => keyOf(item) === undefined || !known.has(keyOf(item)));
  }
}
