import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { pause } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { withLoading } from "@/ui_kit/dialog/loading";

interface FeeEstimatorOptions {
  /** The same for all questions of one page. */
  requestId?: string;
  onFailed?: (error: unknown) => void;
}

/** An order goes without its estimate rather than keep the user longer. */
const PATIENCE = 1500;

/** What a trade would cost. An answer stays until there is a later one, and only another question takes it away. */
export class FeeEstimator {
  estimate: ConfirmPaymentVO | undefined = undefined;
  isAsking = false;
  /** As it was asked last: an answer to an earlier one comes too late. */
  private question: FeeQuestion | undefined = undefined;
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

  /** For the user, who is told once that it can't be had, unless he has gone on, such as to the keypad. */
  ask(question: FeeQuestion): void {
    const isNew = !this.question || nameOf(question) !== nameOf(this.question);
    if (isNew) this.forget();
    else if (this.estimate || this.isAsking) return;
    this.request(question, isNew);
  }

  /** Asks for the fee once more for an order, which waits a moment, and is confirmed anew after a captcha. */
  async renew(): Promise<void> {
    if (!this.question) return;
    const answer = this.fetch({ ...this.question }).catch((error) => {
      if (needsCaptcha(error)) throw error;
    });
    await withLoading(() => Promise.race([answer, pause(PATIENCE)]));
  }

  /** Until the next question. */
  forget(): void {
    this.question = undefined;
    this.answer(undefined);
  }

  private async request(question: FeeQuestion, tellsFailure: boolean): Promise<void> {
    try {
      await this.fetch(question);
    } catch (error) {
      repeatAfterCaptcha(
        error,
        () => this.isLatest(question),
        () => this.request(question, tellsFailure),
      );
      if (tellsFailure && !dialogLayer.front) this.onFailed(error);
    }
  }

  private async fetch(question: FeeQuestion): Promise<void> {
    this.question = question;
    this.isAsking = true;
    try {
      const estimate = await TradeApi.confirmPayment(question, this.requestId);
      if (this.isLatest(question)) this.answer(estimate);
    } catch (error) {
      if (!this.isLatest(question)) return;
      this.answer(this.estimate);
      throw error;
    }
  }

  private isLatest(question: FeeQuestion): boolean {
    return !this.life.isOver && question === this.question;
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
