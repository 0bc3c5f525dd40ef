import { ApiError, ReplyCode } from "./envelope";

interface Done<R> {
  kind: "done";
  result: R;
}

/** The back-end has rejected the request, and has done nothing. */
interface Refused {
  kind: "refused";
  error: ApiError;
}

/** No readable reply came, so the back-end may have done what was requested. */
interface Unknown {
  kind: "unknown";
  error: unknown;
}

/** Whether the back-end has carried out a request that changes something. */
export type Outcome<R> = Done<R> | Refused | Unknown;

/** Codes of failures after which the outcome is unknown. A success that lacks its data is one of them. */
const UNKNOWN_OUTCOMES: string[] = [ReplyCode.noReply, ReplyCode.unreadable, ReplyCode.success];

export async function outcomeOf<R>(request: Promise<R>): Promise<Outcome<R>> {
  try {
    return { kind: "done", result: await request };
  } catch (error) {
    return isRefusal(error) ? { kind: "refused", error } : { kind: "unknown", error };
  }
}

export function isRefusal(error: unknown): error is ApiError {
  return error instanceof ApiError && !UNKNOWN_OUTCOMES.includes(error.code);
}

/**
 * Sends requests that the back-end carries out only once, such as binding a card. After a lost reply, `isDone` finds
 * out whether the request has worked. `isDone` is called again if the back-end refuses the next try, because the first
 * one may have worked after all. `key` identifies the request, such as the card's number.
 */
export class OnceDone {
  private readonly unanswered = new Set<string>();

  async send(key: string, request: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
    const outcome = await outcomeOf(request());
    if (outcome.kind !== "done") {
      const { kind, error } = outcome;
      if (kind === "unknown") this.unanswered.add(key);
      const mayBeDone = this.unanswered.has(key) && !needsCaptcha(error);
      if (!mayBeDone || !(await isDone().catch(() => false))) throw error;
    }
    // The request has worked. So if the same request is refused later, `isDone` isn't called for that refusal.
    this.unanswered.delete(key);
  }
}

/** Whether a request has failed because nobody is logged in. */
export function needsLogin(error: unknown): boolean {
  return error instanceof ApiError && error.needsLogin === true;
}

/** Whether a request has failed, without any effect, because the user hasn't passed a captcha. */
export function needsCaptcha(error: unknown): boolean {
  return error instanceof ApiError && error.code === ReplyCode.captchaNeeded;
}
