import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { pause } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";

interface FeeEstimatorOptions {
  /** The same for all questions of one page. */
  requestId?: string;
  onFailed?: (error: unknown) => void;
}

/** An order goes without its estimate rather than keep the user longer. */
const PATIENCE = 1500;

/** What a trade would cost. An answer holds for its own question alone: the next question takes it away. */
export class FeeEstimator {
  estimate: ConfirmPaymentVO | undefined = undefined;
  isAsking = false;
  private asked = "";
  private question: FeeQuestion | undefined;
  private answering: Promise<void> | undefined;
  private round = 0;
  /** The last one that the user was told of. */
  failure: unknown;
  /** The question that he knows to have failed: he isn't told twice. */
  private toldFailed = "";
  private readonly requestId: string;
  private readonly onFailed: (error: unknown) => void;

  constructor(
    private readonly life: Lifetime,
    { requestId = device.newUuid(), onFailed = showFailure }: FeeEstimatorOptions = {},
  ) {
    this.requestId = requestId;
    this.onFailed = onFailed;
    observed(this);
  }

  ask(question: FeeQuestion): void {
    const asked = nameOf(question);
    if (asked === this.asked && (this.estimate || this.isAsking)) return;
    this.forget();
    this.asked = asked;
    this.question = question;
    this.answering = this.fetch(question);
  }

  /**
   * For an order the same is asked once more, and the answer awaited for a moment. The last one stays in view
   * meanwhile. After a captcha the order is confirmed anew.
   */
  async renew(): Promise<void> {
    const { question } = this;
    if (!question) return;
    if (!this.isAsking) this.answering = this.fetch(question, () => {});
    await withLoading(() => Promise.race([this.answering, pause(PATIENCE)]));
  }

  /** Until the next question. */
  forget(): void {
    this.round++;
    this.answer(undefined);
    this.asked = "";
    this.question = undefined;
  }

  /** `goOn` follows a captcha. */
  private async fetch(question: FeeQuestion, goOn = () => this.ask(question)): Promise<void> {
    const round = ++this.round;
    const isLatest = () => !this.life.isOver && round === this.round;
    this.isAsking = true;
    try {
      const estimate = await TradeApi.confirmPayment(question, this.requestId);
      if (isLatest()) this.answer(estimate);
    } catch (error) {
      if (!isLatest()) return;
      this.answer(needsCaptcha(error) ? this.estimate : undefined);
      repeatAfterCaptcha(error, isLatest, goOn);
      this.tell(error);
    }
  }

  private tell(error: unknown): void {
    // A captcha speaks for itself.
    if (needsCaptcha(error)) this.failure = error;
    else if (this.asked !== this.toldFailed) {
      this.failure = error;
      this.toldFailed = this.asked;
      this.onFailed(error);
    }
  }

  private answer(estimate: ConfirmPaymentVO | undefined): void {
    this.estimate = estimate;
    this.isAsking = false;
  }
}

/** What a way to pay has left changes with every trade, and its fee doesn't. */
function nameOf({ payment, ...question }: FeeQuestion): string {
  return JSON.stringify([question, payment?.buyChannel, payment?.bankSerial]);
}
