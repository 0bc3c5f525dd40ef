import { ApiError, ReplyCode } from "@/core/net/envelope";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";

type PasswordName = "交易密码" | "登录密码";

/** What the back-end says of a wrong trade password, and of a wrong login password. */
const WRONG_PASSWORD = ["A1103", "A0210"];

/**
 * Has the back-end take a new password. When its answer gets lost, the new password may hold all the same. Nobody finds
 * out by trying, as a few wrong ones lock the account: what fails here says in its message what may hold.
 */
export class NewPassword {
  /** Those that were sent without an answer: any of them may hold. */
  private readonly unanswered = new Set<string>();

  constructor(private readonly name: PasswordName) {}

  /** Sets the password by a request that may come as often as the user likes: the last one holds. */
  async replace<R>(password: string, request: () => Promise<R>): Promise<R> {
    try {
      return await this.send(password, request);
    } catch (error) {
      if (!isRefusal(error) || this.unanswered.size === 0) throw error;
      throw withHint(error, `您之前提交的新${this.name}可能已生效，请先试用。`);
    }
  }

  /**
   * Sets the password together with what is done only once, such as opening an account. `isDone` looks whether it is: a
   * lost answer, or a refusal for that reason, may hide it. Completes with what the user has to know, if it may not be
   * the password that he has typed last which holds.
   */
  async setOnce(
    password: string,
    request: () => Promise<unknown>,
    isDone: () => Promise<boolean>,
  ): Promise<string | undefined> {
    if (this.unanswered.size > 0 && (await isDone())) return this.noteFor(password);
    try {
      await this.send(password, request);
      return undefined;
    } catch (error) {
      if (needsCaptcha(error) || !(await isDone().catch(() => false))) throw error;
      return this.noteFor(password);
    }
  }

  /**
   * Sets the password by the old one, which is a wrong one from then on: the request must not come again. The old one
   * was right a moment ago, so that it is refused only when something has changed it.
   */
  async change(request: () => Promise<unknown>): Promise<void> {
    try {
      await request();
    } catch (error) {
      if (!isRefusal(error)) throw this.withoutAnswer("请先使用新密码，若提示错误，则原密码仍然有效。", error);
      if (!isOldPasswordInDoubt(error)) throw error;
      throw withHint(error, `原${this.name}已失效，您提交过的新密码可能已生效，请先使用新密码。`);
    }
  }

  private async send<R>(password: string, request: () => Promise<R>): Promise<R> {
    try {
      return await request();
    } catch (error) {
      if (isRefusal(error)) throw error;
      this.unanswered.add(password);
      throw this.withoutAnswer("请再次提交确认。", error);
    }
  }

  private noteFor(password: string): string | undefined {
    if (!this.unanswered.has(password)) return earlierHolds(this.name);
    const isOnlyOne = this.unanswered.size === 1;
    return isOnlyOne ? undefined : `请先使用刚才设置的${this.name}，若提示错误，请使用之前设置的。`;
  }

  private withoutAnswer(advice: string, cause: unknown): ApiError {
    const message = `暂未收到设置结果，新${this.name}可能已生效。${advice}`;
    return new ApiError({ code: ReplyCode.noReply, message, cause });
  }
}

/** However little the back-end makes of the refusal, which password holds isn't told in passing. */
function withHint(refusal: ApiError, hint: string): ApiError {
  return new ApiError({ ...refusal, level: 0, message: `${refusal.message}\n${hint}` });
}

export function earlierHolds(name: PasswordName): string {
  return `您之前的提交已成功，请使用当时设置的${name}。`;
}

/** Whether the old password has to be typed anew before another try: it was wrong, or may be by now. */
export function isOldPasswordInDoubt(error: unknown): boolean {
  return !isRefusal(error) || WRONG_PASSWORD.includes(error.code);
}
