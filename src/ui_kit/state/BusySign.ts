import { isCaptchaOpen } from "@/core/net/captcha";
import { observed } from "@/core/observed";

/**
 * A sign on a page for running actions, such as the spinner of a row that is being saved. It isn't shown beneath a
 * captcha, because the user must find a page that they can use if they close the captcha.
 */
export class BusySign {
  /** The names of the running actions. */
  private running: string[] = [];

  constructor() {
    observed(this);
  }

  /** `name` tells the actions apart if each has a sign of its own, such as the rows of a list. */
  isShown(name = ""): boolean {
    return !isCaptchaOpen() && this.running.includes(name);
  }

  async during<T>(action: () => Promise<T>, name = ""): Promise<T> {
    this.running = [...this.running, name];
    try {
      return await action();
    } finally {
      const ended = this.running.indexOf(name);
      this.running = this.running.filter((_, index) => index !== ended);
    }
  }
}
