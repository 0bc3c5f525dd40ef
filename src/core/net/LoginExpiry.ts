import { type ApiResponseVO, ReplyCode } from "./envelope";

let tellLoginExpired: (message: string) => void = () => {};

/** Given at start by the layer that can show a dialog; it shows one at a time. */
export function setLoginExpiredNotice(notice: (message: string) => void): void {
  tellLoginExpired = notice;
}

/** Each client of the back-end tells of an expired login once in a while, not with every reply. */
export class LoginExpiry {
  private mayTell = true;

  constructor(private readonly pause: number) {}

  /** Whether the notice was due; then it has been given. */
  tell(message: string): boolean {
    if (!this.mayTell) return false;
    this.mayTell = false;
    setTimeout(() => {
      this.mayTell = true;
    }, this.pause);
    tellLoginExpired(message);
    return true;
  }
}

export function expiredMessage({ code, msg }: Pick<ApiResponseVO, "code" | "msg">): string {
  return code === ReplyCode.sessionExpired ? "你的登录状态已过期，请您重新登录" : msg;
}
