import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { presentTime } from "@/core/time";
import { onReturnOrLogin } from "./onReturn";

type LoadStatus = "loading" | "loaded" | "failed";

export interface LoaderOptions<T> {
  /** Ends the loader: replies that come later are dropped. */
  life: Lifetime;
  load: () => Promise<T>;
  /** What the request is for, such as a fund's code. A reply for an earlier key is dropped. */
  key?: () => unknown;
  isEmpty?: (value: T) => boolean;
  /** What is there already, until it is loaded anew. */
  known?: T;
  /**
   * It is another one after a while: who comes back to the app then finds it renewed. Where that has failed, the next
   * return or login tries again.
   */
  ages?: boolean;
  onFailed?: (error: Error) => void;
}

/**
 * Loads one thing and tells how it stands: loading, failed, empty or there. What was loaded stays in view
 * while it is loaded again, and after a reload that failed: "failed" is only what has nothing to show.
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
    if (options.ages) onReturnOrLogin(options.life, (wasLongAway) => (wasLongAway || this.error) && this.renew());
  }

  get isEmpty(): boolean {
    return this.status === "loaded" && this.value !== undefined && this.options.isEmpty?.(this.value) === true;
  }

  /** For the user. Starts anew; a request still under way no longer counts. */
  load(): Promise<void> {
    return this.request({ isAsked: true });
  }

  /** The same by the page itself, which tells a failure only where there is nothing to show. */
  renew(): Promise<void> {
    return this.request({ isAsked: false });
  }

  /** What the page has read by itself counts more than an answer that is still on its way. */
  take(value: T, loadedAt: number): void {
    this.round++;
    this.succeed(value, loadedAt);
  }

  private async request(by: { isAsked: boolean }): Promise<void> {
    const { life, load, key } = this.options;
    const round = ++this.round;
    const [keyThen, session, begun] = [key?.(), sessionStore.generation, presentTime()];
    const isLatest = () => !life.isOver && round === this.round && key?.() === keyThen;
    this.isLoading = true;
    if (this.value === undefined) this.status = "loading";
    try {
      const value = await load();
      if (!isLatest()) return;
      // What the user of an earlier session was sent is nobody else's business.
      if (session === sessionStore.generation) this.succeed(value, begun);
      else await this.request(by);
    } catch (error) {
      if (isLatest()) this.fail(error as Error, by);
      repeatAfterCaptcha(error, isLatest, () => this.request(by));
    }
  }

  private succeed(value: T, loadedAt: number): void {
    this.value = value;
    this.keyOfValue = this.options.key?.();
    this.loadedAt = loadedAt;
    this.isLoading = false;
    this.error = undefined;
    this.status = "loaded";
  }

  private fail(error: Error, { isAsked }: { isAsked: boolean }): void {
    const { key, onFailed } = this.options;
    const hasNothing = this.value === undefined || this.keyOfValue !== key?.();
    this.error = error;
    this.isLoading = false;
    if (hasNothing) this.status = "failed";
    if (hasNothing || isAsked) onFailed?.(error);
  }
}
