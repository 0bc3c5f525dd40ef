import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";

export interface CountdownOptions {
  /** What shows a second after the start: 59, or 58 where the start itself takes the first second. */
  firstTick?: 59 | 58;
  /** Until the first code is sent. */
  firstLabel?: string;
  /** With the seconds left, down to 0. */
  label?: (secondsLeft: number) => string;
  /** Whether the label begins to count with the start, not a second later. */
  countsAtOnce?: boolean;
}

const AGAIN = "重新发送";
const sentLabel = (secondsLeft: number) => (secondsLeft > 0 ? `已发送${secondsLeft}s` : AGAIN);

/**
 * The minute that must pass before another SMS code may be sent, and what the send button says meanwhile. It
 * knows nothing of requests: whether one is under way is the page's affair.
 */
export class SmsCountdown {
  label: string;
  /** Also during the last second, when the label may already offer another code. */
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

  /** Begins the minute, or begins it anew. */
  start(): void {
    const { firstTick = 58, countsAtOnce = false } = this.options;
    this.cancelTicks();
    this.isRunning = true;
    this.secondsLeft = firstTick + 1;
    if (countsAtOnce) this.label = this.labelOf(this.secondsLeft);
    const end = Date.now() + this.secondsLeft * 1000;
    // Timers stand still while the user reads the code in another app: the clock makes up for it.
    this.cancelTicks = this.life.every(1000, () =>
      this.tick(Math.min(this.secondsLeft - 1, Math.round((end - Date.now()) / 1000))),
    );
  }

  /** Another code may be sent at once. */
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
