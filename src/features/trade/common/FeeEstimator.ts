import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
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
  private answering: Promise<void> | undefined;
  /** The question that the user knows to have failed: he isn't told twice. */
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
    const asked = JSON.stringify(question);
    if (asked === this.asked && (this.estimate || this.isAsking)) return;
    this.forget();
    this.asked = asked;
    this.isAsking = true;
    this.answering = this.fetch(question, asked);
  }

  /**
   * The estimate as it belongs to an order that is confirmed now: one that is on its way is awaited for a moment. Nothing
   * when the user has just been told that it failed. Then he confirms again, or not.
   */
  async forOrder(): Promise<{ estimate?: ConfirmPaymentVO } | undefined> {
    const { asked, answering, toldFailed } = this;
    if (this.isAsking) await withLoading(() => Promise.race([answering, pause(PATIENCE)]));
    if (this.toldFailed !== toldFailed) return undefined;
    return asked === this.asked ? { estimate: this.estimate } : {};
  }

  /** Until the next question. */
  forget(): void {
    this.answer(undefined);
    this.asked = "";
  }

  private async fetch(question: FeeQuestion, asked: string): Promise<void> {
    const isLatest = () => !this.life.isOver && asked === this.asked;
    try {
      const estimate = await TradeApi.confirmPayment(question, this.requestId);
      if (isLatest()) this.answer(estimate);
    } catch (error) {
      if (!isLatest()) return;
      repeatAfterCaptcha(error, isLatest, () => this.ask(question));
      this.answer(undefined);
      if (asked !== this.toldFailed) this.onFailed(error);
      this.toldFailed = asked;
    }
  }

  private answer(estimate: ConfirmPaymentVO | undefined): void {
    this.estimate = estimate;
    this.isAsking = false;
  }
}
