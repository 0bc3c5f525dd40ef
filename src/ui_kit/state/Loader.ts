import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { needsLogin } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { presentTime } from "@/core/time";
import { tellFailure } from "../dialog/alerts";
import { reloadOnReturn } from "./onReturn";

type LoadStatus = "loading" | "loaded" | "failed";

/**
 * In milliseconds. What the user has changed himself isn't shown for longer than that. On most networks the new state is
 * there sooner, and takes its place at once: a wheel between them would only make the page blink.
 */
export const MOMENT = 500;

/** In place of the key of a value that the user has changed since: it answers no question any more. */
const CHANGED = {};

export interface Renewal {
  /** The user has changed it himself, or may have: what was there isn't true any more. */
  isChanged?: boolean;
}

/** `isAsked`: the user has asked himself, and where only a login helps, he is offered one. */
export function tellLoadFailure(error: Error, isAsked: boolean, tell?: (error: Error) => void): void {
  if (isAsked || !needsLogin(error)) tellFailure(error, () => tell?.(error));
}

export interface LoaderOptions<T> {
  /** Ends the loader: replies that come later are dropped. */
  life: Lifetime;
  load: () => Promise<T>;
  /** What the request is for, such as a fund's code. A reply for an earlier key is dropped. */
  key?: () => unknown;
  isEmpty?: (value: T) => boolean;
  /** What is there already, until it is loaded anew. */
  known?: T;
  /** Whether the value changes with time, such as a price. It is reloaded when the user returns after a while. */
  ages?: boolean;
  onFailed?: (error: Error) => void;
}

/**
 * Loads one thing and tells how it stands: loading, failed, empty or there. What was loaded stays in view
 * while it is loaded again, and after a reload that failed: "failed" is only what has nothing to show. What the user has
 * changed since is nothing to show.
 */
export class Loader<T> {
  value: T | undefined = undefined;
  status: LoadStatus = "loading";
  error: Error | undefined = undefined;
  /** Also while what was loaded before is still there. */
  isLoading = false;
  /** When the value was asked for, by the back-end's clock. Nobody knows it of one that was there already. */
  loadedAt = 0;
  private round = 0;
  private keyOfValue: unknown = undefined;

  constructor(private readonly options: LoaderOptions<T>) {
    if (options.known !== undefined) this.succeed(options.known, 0);
    observed(this);
    reloadOnReturn(this, options);
  }

  get isEmpty(): boolean {
    return this.status === "loaded" && this.value !== undefined && this.options.isEmpty?.(this.value) === true;
  }

  /** For the user. Starts anew; a request still under way no longer counts. */
  load(): Promise<void> {
    return this.request(true);
  }

  /** For the page itself: a failure is told only of the first reading, and if there was nothing to show. */
  renew({ isChanged = false }: Renewal = {}): Promise<void> {
    if (isChanged && this.value !== undefined) {
      this.keyOfValue = CHANGED;
      this.options.life.after(MOMENT, () => this.forgetChanged());
    }
    return this.request(false);
  }

  /** What the page has read by itself counts more than an answer that is still on its way. */
  take(value: T, loadedAt: number): void {
    this.round++;
    this.succeed(value, loadedAt);
  }

  private get hasNothing(): boolean {
    return this.value === undefined || this.keyOfValue !== this.options.key?.();
  }

  private async request(isAsked: boolean): Promise<void> {
    const { life, load, key } = this.options;
    const round = ++this.round;
    const [keyThen, session, begun] = [key?.(), sessionStore.generation, presentTime()];
    const isLatest = () => !life.isOver && round === this.round && key?.() === keyThen;
    const isSameSession = () => session === sessionStore.generation;
    this.isLoading = true;
    if (this.value === undefined) this.status = "loading";
    try {
      const value = await load();
      if (isLatest() && isSameSession()) this.succeed(value, begun);
    } catch (error) {
      if (isLatest() && isSameSession()) this.fail(error as Error, isAsked);
      repeatAfterCaptcha(error, isLatest, () => this.request(isAsked));
    }
    // The session has ended or changed meanwhile. The reply belongs to the earlier user, and a guest may get one too.
    if (isLatest() && !isSameSession()) await this.request(false);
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
    const isTold = isAsked || (this.hasNothing && this.round === 1);
    tellLoadFailure(error, isAsked, isTold ? this.options.onFailed : undefined);
  }

  private forgetChanged(): void {
    if (this.keyOfValue !== CHANGED || this.value === undefined) return;
    this.value = this.error = undefined;
    this.status = "loading";
  }
}
