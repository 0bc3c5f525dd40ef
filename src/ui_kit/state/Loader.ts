import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha, needsLogin } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { currentTime } from "@/core/time";
import { tellFailure } from "../dialog/alerts";
import { LoaderRequests } from "./LoaderRequests";
import { reloadOnReturn } from "./reloadOnReturn";

type LoadStatus = "loading" | "loaded" | "failed";

/**
 * In milliseconds. After the user has changed the content, the old content stays for at most this long during the
 * reload. If a spinner replaced it at once, the page would blink.
 */
export const MOMENT = 500;

/** The key of a value whose content the user has changed. Equals no other key, so the value counts as outdated. */
const CHANGED = {};

export interface Renewal {
  /** Whether the user has changed the content, or may have, so that the old content is wrong. */
  isChanged?: boolean;
}

/** Shows a failure. A new login is offered only after a request that the user has started (`isAsked`). */
export function tellLoadFailure(error: Error, isAsked: boolean, tell?: (error: Error) => void): void {
  if (isAsked || !needsLogin(error)) tellFailure(error, () => tell?.(error));
}

export interface LoaderOptions<T> {
  /** When this lifetime ends, the loader ignores all later replies. */
  life: Lifetime;
  load: () => Promise<T>;
  /** Identifies the requested content, such as a fund's code. If it changes during a request, the reply is ignored. */
  key?: () => unknown;
  isEmpty?: (value: T) => boolean;
  /** The value to show until a newer one has been loaded. */
  known?: T;
  /** Whether the value changes with time, such as a price. It is reloaded when the user returns after a while. */
  ages?: boolean;
  onFailed?: (error: Error) => void;
}

/**
 * Loads a value. The old value stays during a reload and after a failed one, unless the user has changed the content
 * (`isChanged`): then it disappears after half a second, or as soon as the reload fails. `status` becomes "failed" only
 * if there is no value for the current key. The next request by the user shows the old value again.
 */
export class Loader<T> {
  value: T | undefined = undefined;
  status: LoadStatus = "loading";
  error: Error | undefined = undefined;
  /** Whether a request is running, even if an earlier value is still shown. */
  isLoading = false;
  /** The time at which the value was requested, by the back-end's clock. 0 if it is the `known` value. */
  loadedAt = 0;
  private readonly requests: LoaderRequests;
  private keyOfValue: unknown = undefined;

  constructor(private readonly options: LoaderOptions<T>) {
    this.requests = new LoaderRequests(options.life);
    if (options.known !== undefined) this.succeed(options.known, 0);
    observed(this);
    reloadOnReturn(this, options);
  }

  get isEmpty(): boolean {
    return this.status === "loaded" && this.value !== undefined && this.options.isEmpty?.(this.value) === true;
  }

  /** Loads the value, and tells the user of a failure. The reply to an earlier request is ignored. */
  load(): Promise<void> {
    return this.request(true);
  }

  /** Like `load`, but tells the user of a failure only if it is the first request and there is no value. */
  renew({ isChanged = false }: Renewal = {}): Promise<void> {
    if (isChanged && this.value !== undefined) {
      this.keyOfValue = CHANGED;
      this.options.life.after(MOMENT, () => this.forgetChanged());
    }
    return this.request(false);
  }

  /**
   * Reloads after a failure. A request that needed a captcha isn't repeated, because the captcha would open again for a
   * user who has closed it.
   */
  retry(): void {
    if (this.error && !this.isLoading && !needsCaptcha(this.error)) this.renew();
  }

  /** Sets a value that the page has got in another way. The reply to a running request is then ignored. */
  take(value: T, loadedAt: number): void {
    this.requests.drop();
    this.succeed(value, loadedAt);
  }

  private get hasNothing(): boolean {
    return this.value === undefined || this.keyOfValue !== this.options.key?.();
  }

  private request(isAsked: boolean): Promise<void> {
    const { load, key } = this.options;
    const [keyThen, begun] = [key?.(), currentTime()];
    this.isLoading = true;
    // While the page itself retries, the failure stays visible.
    if (isAsked || !this.error) this.status = this.value === undefined ? "loading" : "loaded";
    return this.requests.send({
      load,
      isWanted: () => key?.() === keyThen,
      succeed: (value) => this.succeed(value, begun),
      fail: (error) => this.fail(error, isAsked),
      repeat: () => this.request(isAsked),
      beginAnew: () => this.request(false),
    });
  }

  private succeed(value: T, loadedAt: number): void {
    this.value = value;
    this.keyOfValue = this.options.key?.();
    this.loadedAt = loadedAt;
    this.isLoading = false;
    this.error = undefined;
    this.status = "loaded";
  }

  private fail(error: Error, isAsked: boolean): void {
    this.forgetChanged();
    this.error = error;
    this.isLoading = false;
    if (this.hasNothing) this.status = "failed";
    const isTold = isAsked || (this.hasNothing && this.requests.isFirst);
    tellLoadFailure(error, isAsked, isTold ? this.options.onFailed : undefined);
  }

  private forgetChanged(): void {
    if (this.keyOfValue !== CHANGED || this.value === undefined) return;
    this.value = this.error = undefined;
    this.status = "loading";
  }
}
