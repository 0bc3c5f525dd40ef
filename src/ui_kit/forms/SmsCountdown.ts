import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";

export interface CountdownOptions {
  /** The number of seconds that the label shows one second after the start. */
  firstTick?: 59 | 58;
  /** The label until the countdown first changes it. */
  firstLabel?: string;
  /** Returns the label for the seconds that are left, down to 0. */
  label?: (secondsLeft: number) => string;
  /** Whether the label shows the seconds right from the start, not only after the first second. */
  countsAtOnce?: boolean;
}

const AGAIN = "重新发送";
const sentLabel = (secondsLeft: number) => (secondsLeft > 0 ? `已发送${secondsLeft}s` : AGAIN);

/** Counts down the minute before another SMS code can be sent, and provides the label of the button that sends it. */
export class SmsCountdown {
  label: string;
  /** Whether the user must still wait for another code, even if the label already says "重新发送" in the last second. */
  isRunning = false;
  secondsLeft = 0;
  private cancelTicks = () => {};

  constructor(
    private readonly life: Lifetime,
    private readonly options: CountdownOptions = {},
  ) {
    this.label = options.firstLabel ?? "发送验证码";
    observed(this);
  }

  /** Starts the countdown, or starts it again. */
  start(): void {
    const { firstTick = 58, countsAtOnce = false } = this.options;
    this.cancelTicks();
    this.isRunning = true;
    this.secondsLeft = firstTick + 1;
    if (countsAtOnce) this.label = this.labelOf(this.secondsLeft);
    const end = Date.now() + this.secondsLeft * 1000;
    // The seconds left are computed from the clock, because timers stop while the user reads the code in another app.
    this.cancelTicks = this.life.every(1000, () =>
      this.tick(Math.min(this.secondsLeft - 1, Math.round((end - Date.now()) / 1000))),
    );
  }

  /** Ends the countdown, so that another code can be sent at once. */
  stop(): void {
    this.cancelTicks();
    this.isRunning = false;
    this.secondsLeft = 0;
    this.label = AGAIN;
  }

  private tick(secondsLeft: number): void {
    if (secondsLeft < 0) {
      this.stop();
      return;
    }
    this.secondsLeft = secondsLeft;
    this.label = this.labelOf(secondsLeft);
  }

  private labelOf(secondsLeft: number): string {
    return (this.options.label ?? sentLabel)(secondsLeft);
  }
}
