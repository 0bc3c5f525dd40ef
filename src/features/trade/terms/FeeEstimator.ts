import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { isCaptchaOpen } from "@/core/net/captcha";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { pause } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { withLoading } from "@/ui_kit/dialog/loading";

interface FeeEstimatorOptions {
  /** Sent with each request for a fee. All requests of one page have the same id. */
  requestId?: string;
  onFailed?: (error: unknown) => void;
}

/** In milliseconds. If the fee isn't reloaded within this time, the order goes on without waiting for it. */
const PATIENCE = 1500;

/** Estimates the fee of a trade. A known fee stays while it is reloaded, and disappears when the trade changes. */
export class FeeEstimator {
  estimate: ConfirmPaymentVO | undefined = undefined;
  private isFetching = false;
  /** The latest request for a fee. Replies to earlier ones are ignored. */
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

  get isAsking(): boolean {
    return this.isFetching && !isCaptchaOpen();
  }

  /** Loads the fee for the page. Shows a failure only once for the same `question`, and not over an open dialog. */
  ask(question: FeeQuestion): void {
    const isNew = !this.question || nameOf(question) !== nameOf(this.question);
    if (isNew) this.forget();
    else if (this.estimate || this.isAsking) return;
    this.request(question, isNew);
  }

  /** Reloads the fee before an order. The order goes on without it after a failure, but not after a closed captcha. */
  async renew(): Promise<void> {
    if (!this.question) return;
    const answer = this.fetch({ ...this.question }).catch((error) => {
      if (needsCaptcha(error)) throw error;
    });
    await withLoading(async () => {
      await Promise.race([answer, pause(PATIENCE)]);
      if (isCaptchaOpen()) await answer;
    });
  }

  /** Removes the fee until the next `ask`. */
  forget(): void {
    this.question = undefined;
    this.answer(undefined);
  }

  private async request(question: FeeQuestion, tellsFailure: boolean): Promise<void> {
    try {
      await this.fetch(question);
    } catch (error) {
      if (tellsFailure && !dialogLayer.front) this.onFailed(error);
    }
  }

  private async fetch(question: FeeQuestion): Promise<void> {
    this.question = question;
    this.isFetching = true;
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
    this.isFetching = false;
  }
}

/** Identifies a request. Leaves out data that aren't sent and may change, such as the payment method's balance. */
function nameOf({ payment, ...question }: FeeQuestion): string {
  return JSON.stringify([question, payment?.buyChannel, payment?.bankSerial]);
}
