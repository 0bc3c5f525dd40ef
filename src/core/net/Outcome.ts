import { ApiError, ReplyCode } from "./envelope";

interface Done<R> {
  kind: "done";
  result: R;
}

/** The back-end has said no: nothing was done. */
interface Refused {
  kind: "refused";
  error: ApiError;
}

/** No answer came, or none that tells: it may have been done. */
interface Unknown {
  kind: "unknown";
  error: unknown;
}

/** How a request that changes something has ended. */
export type Outcome<R> = Done<R> | Refused | Unknown;

/** Codes of failures with which nobody has said no; a success that lacks its data is one of them. */
const SAYS_NOTHING: string[] = [ReplyCode.noReply, ReplyCode.unreadable, ReplyCode.success];

export async function outcomeOf<R>(request: Promise<R>): Promise<Outcome<R>> {
  try {
    return { kind: "done", result: await request };
  } catch (error) {
    return isRefusal(error) ? { kind: "refused", error } : { kind: "unknown", error };
  }
}

export function isRefusal(error: unknown): error is ApiError {
  return error instanceof ApiError && !SAYS_NOTHING.includes(error.code);
}

/**
 * Requests that do something once, each named by what it does. Where an answer was lost, the next try is refused
 * because it has been done: then `isDone` looks. Nobody looks after any other refusal: the same may be so for another
 * reason.
 */
export class OnceDone {
  private readonly unanswered = new Set<string>();

  async send(deed: string, request: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
    const outcome = await outcomeOf(request());
    if (outcome.kind !== "done") {
      const { kind, error } = outcome;
      if (kind === "unknown") this.unanswered.add(deed);
      const mayBeDone = this.unanswered.has(deed) && !needsCaptcha(error);
      if (!mayBeDone || !(await isDone().catch(unlessCaptcha))) throw error;
    }
    // That settles it: when the same is refused another time, it is for another reason.
    this.unanswered.delete(deed);
  }
}

/** Once a captcha is passed, the look comes again with the request. After another failure nobody can tell. */
function unlessCaptcha(error: unknown): false {
  if (needsCaptcha(error)) throw error;
  return false;
}

/** A guest has asked for what only a login opens. */
export function needsLogin(error: unknown): boolean {
  return error instanceof ApiError && error.needsLogin === true;
}

/** A request that wants a captcha hasn't been looked at, and goes out again once the user has passed it. */
export function needsCaptcha(error: unknown): boolean {
  return error instanceof ApiError && error.code === ReplyCode.captchaNeeded;
}
