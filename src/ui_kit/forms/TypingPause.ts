import type { Lifetime } from "@/core/Lifetime";

/** Delays an action, such as a search, until the user has stopped typing. */
export class TypingPause {
  private cancelWait: (() => void) | undefined;

  constructor(
    private readonly life: Lifetime,
    private readonly action: () => void,
    private readonly milliseconds = 500,
  ) {}

  /** Starts the delay again. Called after each edit. */
  restart(): void {
    this.cancelWait?.();
    this.cancelWait = this.life.after(this.milliseconds, () => this.finish());
  }

  /** Runs the action now if it is still delayed, for example because the user wants to send the form. */
  finish(): void {
    if (!this.cancelWait) return;
    this.cancelWait();
    this.cancelWait = undefined;
    this.action();
  }
}
