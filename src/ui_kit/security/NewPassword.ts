import { ApiError, ReplyCode } from "@/core/net/envelope";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";

type PasswordName = "交易密码" | "登录密码";

/** The back-end's codes for a wrong trade password and a wrong login password. */
const WRONG_PASSWORD = ["A1103", "A0210"];

/**
 * Sends a new password to the back-end. If the reply is lost, the new password may be valid all the same. Users can't
 * try out all of their passwords, because a few wrong ones lock the account. So the errors say which one may be valid.
 */
export class NewPassword {
  /** The passwords that were sent without getting a reply. Any of them may be valid. */
  private readonly unanswered = new Set<string>();

  constructor(private readonly name: PasswordName) {}

  /** Sets the password with a request that can be repeated. Each request replaces the password of the one before. */
  async replace<R>(password: string, request: () => Promise<R>): Promise<R> {
    try {
      return await this.send(password, request);
    } catch (error) {
      if (!isRefusal(error) || this.unanswered.size === 0) throw error;
      throw withHint(error, `您之前提交的新${this.name}可能已生效，请先试用。`);
    }
  }

  /**
   * Sets the password with a request that can succeed only once, such as opening an account. `isDone` asks the back-end
   * whether it has succeeded, in case a reply was lost. Completes with a message for the user if the valid
   * password may be one from an earlier attempt.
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
   * Changes the password with a request that contains the old one, which the back-end has accepted on an earlier page.
   * If the back-end now rejects the old password, an earlier request has already changed it.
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

/** Adds a hint about the valid password. Level 0 makes it an alert, because the user could miss a toast. */
function withHint(refusal: ApiError, hint: string): ApiError {
  return new ApiError({ ...refusal, level: 0, message: `${refusal.message}\n${hint}` });
}

export function earlierHolds(name: PasswordName): string {
  return `您之前的提交已成功，请使用当时设置的${name}。`;
}

/** Whether the user must type the old password again, because it was or may be wrong. */
export function isOldPasswordInDoubt(error: unknown): boolean {
  return !isRefusal(error) || WRONG_PASSWORD.includes(error.code);
}
