import type { Lifetime } from "@/core/Lifetime";
import { isCaptchaOpen } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { needsCaptcha, needsLogin } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { currentTime } from "@/core/time";
import { tellFailure } from "../dialog/alerts";
import { reloadOnReturn } from "./reloadOnReturn";

type LoadStatus = "loading" | "loaded" | "failed";

/**
 * In milliseconds. After the user has changed the content, the old content stays for at most this long during the
 * reload. If a spinner replaced it at once, the page would blink.
 */
export const MOMENT = 500;

/**
 * How often a request is repeated because it has failed and its session has ended. Without a limit, a back-end that ends
 * each new session at once would get requests without end.
 */
const MOST_REPEATS = 2;

/** The error of a loader whose request may be waiting for a captcha. */
const captchaNeeded = new ApiError({ code: ReplyCode.captchaNeeded, message: "" });

/** The key of a value whose content the user has changed. Equals no other key, so the value counts as outdated. */
const CHANGED = {};

export interface Renewal {
  /** Whether the user has changed the content, or may have, so that the old content is wrong. */
  isChanged?: boolean;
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
 *
 * While a captcha covers the app, a running request counts as failed, because the user must find a page that they can
 * use if they close the captcha.
 */
export class Loader<T> {
  value: T | undefined = undefined;
  /** The time at which the value was requested, by the back-end's clock. 0 if it is the `known` value. */
  loadedAt = 0;
  private isRunning = false;
  /** Whether the user has started the latest request. */
  private isAsked = false;
  private ownStatus: LoadStatus = "loading";
  private ownError: Error | undefined = undefined;
  private keyOfValue: unknown = undefined;
  /** The number of requests so far. Only the reply to the latest one counts. */
  private requests = 0;

  constructor(private readonly options: LoaderOptions<T>) {
    if (options.known !== undefined) this.succeed(options.known, 0);
    observed(this);
    reloadOnReturn(this, options);
  }

  get status(): LoadStatus {
    return this.isBehindCaptcha && this.hasNothing ? "failed" : this.ownStatus;
  }

  get error(): Error | undefined {
    return this.isBehindCaptcha ? captchaNeeded : this.ownError;
  }

  /** Whether a request is running, even if an earlier value is still shown. */
  get isLoading(): boolean {
    return this.isRunning && !this.isBehindCaptcha;
  }

  /** Whether a request is running that the user has started. */
  get isAwaited(): boolean {
    return this.isLoading && this.isAsked;
  }

  private get isBehindCaptcha(): boolean {
    return this.isRunning && isCaptchaOpen();
  }

  get isEmpty(): boolean {
    return this.status === "loaded" && this.value !== undefined && this.options.isEmpty?.(this.value) === true;
  }

  /** Loads the value, and calls `onFailed` after a failure. The reply to an earlier request is ignored. */
  load(): Promise<void> {
    return this.request(true);
  }

  /** Like `load`, but calls `onFailed` only if it is the first request and there is no value. */
  renew({ isChanged = false }: Renewal = {}): Promise<void> {
    if (isChanged && this.value !== undefined) {
      this.keyOfValue = CHANGED;
      this.options.life.after(MOMENT, () => this.forgetChanged());
    }
    return this.request(false);
  }

  /** Reloads after a failure, unless that would open a captcha again that the user has closed. */
  retry(): void {
    if (this.error && !this.isLoading && !needsCaptcha(this.error)) this.renew();
  }

  /** Sets a value that the page has got in another way. The reply to a running request is then ignored. */
  take(value: T, loadedAt: number): void {
    this.requests++;
    this.succeed(value, loadedAt);
  }

  private get hasNothing(): boolean {
    return this.value === undefined || this.keyOfValue !== this.options.key?.();
  }

  /** `repeats` tells how often the request has already failed because its session had ended. */
  private async request(isAsked: boolean, repeats = 0): Promise<void> {
    const { life, load, key } = this.options;
    const number = ++this.requests;
    const [keyThen, begun, { generation }] = [key?.(), currentTime(), sessionStore];
    this.isAsked = isAsked || (this.isRunning && this.isAsked);
    this.isRunning = true;
    // While the page itself retries, the failure stays visible.
    if (isAsked || !this.ownError) this.ownStatus = this.value === undefined ? "loading" : "loaded";
    let value: T | undefined;
    let error: Error | undefined;
    try {
      value = await load();
    } catch (cause) {
      error = cause as Error;
    }
    if (life.isOver || number !== this.requests || key?.() !== keyThen) return;
    // If the user has logged in or out during the request, loads the value again. Guests can load some values too.
    if (generation !== sessionStore.generation && !(error && repeats === MOST_REPEATS))
      await this.request(false, repeats + Number(error !== undefined));
    else if (error) this.fail(error, isAsked);
    else this.succeed(value as T, begun);
  }

  private succeed(value: T, loadedAt: number): void {
    this.value = value;
    this.keyOfValue = this.options.key?.();
    this.loadedAt = loadedAt;
    this.ownError = undefined;
    this.ownStatus = "loaded";
    this.isRunning = false;
  }

  private fail(error: Error, isAsked: boolean): void {
    this.forgetChanged();
    this.ownError = error;
    if (this.hasNothing) this.ownStatus = "failed";
    this.isRunning = false;
    const isTold = isAsked || (this.hasNothing && this.requests === 1);
    // A new login is offered only after a request that the user has started.
    if (isAsked || !needsLogin(error)) tellFailure(error, () => isTold && this.options.onFailed?.(error));
  }

  private forgetChanged(): void {
    if (this.keyOfValue !== CHANGED || this.value === undefined) return;
    this.value = this.ownError = undefined;
    this.ownStatus = "loading";
  }
}
