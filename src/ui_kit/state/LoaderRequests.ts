import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { sessionStore } from "@/core/store/SessionStore";

/**
 * How often a request is repeated because it has failed and its session has ended. Without a limit, a back-end that ends
 * each new session at once would get requests without end.
 */
const MOST_REPEATS = 2;

interface LoaderRequest<T> {
  /** Loads the content. `isLatest` tells whether the loader still needs the reply. */
  load: (isLatest: () => boolean) => Promise<T>;
  /** Whether the page still needs the content that was requested. */
  isWanted?: () => boolean;
  succeed: (value: T) => void;
  fail: (error: Error) => void;
  /** Called once the user has passed the captcha that the request needed. Completes after the reply. */
  repeat: () => Promise<void>;
  /** Called if the user has logged in or out during the request. Guests can load some content too. */
  beginAnew: () => Promise<void>;
}

/** Sends a loader's requests. Only the reply to the latest request counts, and only in the session of the request. */
export class LoaderRequests {
  private count = 0;
  /** How often the request that is sent next has already failed because its session had ended. */
  private repeats = 0;

  constructor(private readonly life: Lifetime) {}

  /** Whether the latest request is the loader's first one. */
  get isFirst(): boolean {
    return this.count === 1;
  }

  /** Lets the loader ignore the reply to the running request. */
  drop(): void {
    this.count++;
  }

  async send<T>({ load, isWanted = () => true, ...request }: LoaderRequest<T>): Promise<void> {
    const { generation } = sessionStore;
    const { repeats } = this;
    this.repeats = 0;
    const number = ++this.count;
    const isLatest = () => !this.life.isOver && number === this.count && isWanted();
    let reply: { value: T } | { error: Error };
    try {
      reply = { value: await load(isLatest) };
    } catch (error) {
      reply = { error: error as Error };
    }
    if (!isLatest()) return;
    const hasFailed = "error" in reply;
    const isOutdated = generation !== sessionStore.generation;
    if (isOutdated && !(hasFailed && repeats === MOST_REPEATS)) {
      this.repeats = repeats + Number(hasFailed);
      await request.beginAnew();
    } else if ("value" in reply) request.succeed(reply.value);
    else {
      request.fail(reply.error);
      repeatAfterCaptcha(reply.error, isLatest, request.repeat);
    }
  }
}
