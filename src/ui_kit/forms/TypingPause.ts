import type { Lifetime } from "@/core/Lifetime";

/** Puts off what an edit brings about, such as a request, until the user has stopped typing. */
export class TypingPause {
  private cancelWait: (() => void) | undefined;

  constructor(
    private readonly life: Lifetime,
    private readonly action: () => void,
    private readonly milliseconds = 500,
  ) {}

  /** After each edit. */
  restart(): void {
    this.cancelWait?.();
    this.cancelWait = this.life.after(this.milliseconds, () => this.finish());
  }

  /** Before a submit: what is still put off happens now. */
  finish(): void {
    if (!this.cancelWait) return;
    this.cancelWait();
    this.cancelWait = undefined;
    this.action();
  }
}
