import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { MOMENT, type Renewal, tellLoadFailure } from "./Loader";
import { LoaderRequests } from "./LoaderRequests";
import { reloadOnReturn } from "./reloadOnReturn";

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

/** Loads a list page by page, while the user scrolls. */
export class PagedLoader<T> {
  rows: T[] = [];
  isLoading = false;
  hasAll = false;
  /** The number of pages that have been loaded. */
  private pages = 0;
  /** The number of pages to load. It grows by one when the user reaches the end of the rows. */
  private wanted = 1;
  /** Why the list couldn't be loaded. `undefined` after a success, and while the list is loading for the user. */
  error: Error | undefined = undefined;
  /** The page with which the latest request began. After a failure, `loadMore` begins with it again. */
  private begunFrom = 1;
  private readonly requests: LoaderRequests;
  /** Whether the user has changed the rows since they were loaded. */
  private isChanged = false;

  constructor(private readonly options: PagedLoaderOptions<T>) {
    this.requests = new LoaderRequests(options.life);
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

  /** Reloads the list, and tells the user of a failure. The old rows stay until the first page has come. */
  async refresh(): Promise<void> {
    this.wanted = 1;
    await this.request(1, true);
  }

  /** Reloads as many pages as before, to keep the user's place. Calls `onFailed` only for the list's first request. */
  async renew({ isChanged = false }: Renewal = {}): Promise<void> {
    if (isChanged && !this.hasNothing) {
      this.isChanged = true;
      this.options.life.after(MOMENT, () => this.forgetChanged());
    }
    // A failed refresh leaves `wanted` at 1, but all pages that are still shown must be reloaded.
    this.wanted = Math.max(this.wanted, this.pages);
    await this.request(1, false);
  }

  /**
   * Reloads after a failure. A request that needed a captcha isn't repeated, because the captcha would open again for a
   * user who has closed it.
   */
  retry(): void {
    if (this.error && !this.isLoading && !needsCaptcha(this.error)) this.renew();
  }

  /** Called at the end of the rows. Loads the next page, or repeats the request that has failed. */
  async loadMore(): Promise<void> {
    if (this.hasAll && !this.hasFailed) return;
    this.wanted = Math.max(this.wanted, this.pages + 1);
    // A running request loads all `wanted` pages, so no second request is needed. But after a failure, the running request
    // is the list's own retry, which shows no spinner. The user's request replaces it.
    if (!this.isLoading || this.hasFailed)
      await this.request(this.hasFailed ? this.begunFrom : this.wanted, this.hasFailed);
  }

  private request(
    first: number,
    isAsked: boolean,
    known = { rows: first === 1 ? [] : this.rows, pages: first - 1 },
  ): Promise<void> {
    let { rows, pages } = known;
    let hasAll = false;
    this.begunFrom = first;
    this.isLoading = true;
    // While the page itself retries, the failure stays visible.
    if (isAsked) this.error = undefined;
    return this.requests.send({
      load: async (isLatest) => {
        while (pages < this.wanted && !hasAll && isLatest()) {
          const { items, isLast } = await this.options.load(pages + 1, rows);
          rows = [...rows, ...this.withoutKnown(items, rows)];
          hasAll = isLast;
          pages++;
        }
      },
      succeed: () => this.succeed(rows, pages, hasAll),
      fail: (error) => this.fail(error, isAsked),
      // Continues with the page that needed the captcha. Loading the earlier pages again could need another captcha.
      repeat: () => this.request(first, isAsked, { rows, pages }),
      beginAnew: () => this.request(1, false),
    });
  }

  private succeed(rows: T[], pages: number, hasAll: boolean): void {
    this.rows = rows;
    this.pages = this.wanted = pages;
    this.hasAll = hasAll;
    this.error = undefined;
    this.isChanged = this.isLoading = false;
  }

  private withoutKnown(items: T[], rows: T[]): T[] {
    const { keyOf } = this.options;
    if (!keyOf) return items;
    const known = new Set(rows.map(keyOf));
    return items.filter((item) => keyOf(item) === undefined || !known.has(keyOf(item)));
  }

  private fail(error: Error, isAsked: boolean): void {
    this.forgetChanged();
    this.error = error;
    this.isLoading = false;
    const isTold = isAsked || this.requests.isFirst;
    tellLoadFailure(error, isAsked, isTold ? this.options.onFailed : undefined);
  }

  private forgetChanged(): void {
    if (!this.isChanged) return;
    this.isChanged = false;
    this.rows = [];
    this.pages = 0;
    this.hasAll = false;
    this.error = undefined;
  }
}
