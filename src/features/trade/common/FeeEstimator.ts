import { makeAutoObservable, observableRef } from "mobx";
import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";

export interface FeeEstimatorOptions {
  /** The same for all questions of one page. */
  requestId?: string;
  onFailed?: (error: unknown) => void;
}

/** What a trade would cost. An answer holds for its own question alone: the next question takes it away. */
export class FeeEstimator {
  estimate: ConfirmPaymentVO | undefined = undefined;
  isAsking = false;
  private asked = "";
  private readonly requestId: string;
  private readonly onFailed: (error: unknown) => void;

  constructor(
    private readonly life: Lifetime,
    { requestId = device.newUuid(), onFailed = showFailure }: FeeEstimatorOptions = {},
  ) {
    this.requestId = requestId;
    this.onFailed = onFailed;
    makeAutoObservable<FeeEstimator, "asked" | "requestId" | "onFailed" | "life">(this, {
      estimate: observableRef,
      asked: false,
      requestId: false,
      onFailed: false,
      life: false,
    });
  }

  async ask(question: FeeQuestion): Promise<void> {
    const asked = JSON.stringify(question);
    if (asked === this.asked && (this.estimate || this.isAsking)) return;
    this.forget();
    this.asked = asked;
    this.isAsking = true;
    const isLatest = () => !this.life.isOver && asked === this.asked;
    try {
      const estimate = await TradeApi.confirmPayment(question, this.requestId);
      if (isLatest()) this.answer(estimate);
    } catch (error) {
      if (!isLatest()) return;
      this.answer(undefined);
      this.onFailed(error);
    }
  }

  /** Until the next question. */
  forget(): void {
    this.answer(undefined);
    this.asked = "";
  }

  private answer(estimate: ConfirmPaymentVO | undefined): void {
    this.estimate = estimate;
    this.isAsking = false;
  }
}
