import { runInAction } from "mobx";
import { isCaptchaOpen } from "@/core/net/captcha";
import { observed } from "@/core/observed";

/**
 * A sign on a page for running actions, such as the spinner of a row that is being saved. It isn't shown beneath a
 * captcha, because the user must find a page that they can use if they close the captcha.
 */
export class BusySign {
  /** The parts of the page that actions are running for. */
  private parts: { name: string }[] = [];

  constructor() {
    observed(this);
  }

  /** `name` is the part of the page, if each part has a sign of its own. */
  isShown(name = ""): boolean {
    return !isCaptchaOpen() && this.parts.some((part) => part.name === name);
  }

  async during<T>(action: () => Promise<T>, name = ""): Promise<T> {
    const part = { name };
    this.parts = [...this.parts, part];
    try {
      return await action();
    } finally {
      runInAction(() => {
        this.parts = this.parts.filter((other) => other !== part);
      });
    }
  }
}
