import { makeAutoObservable, observableRef } from "mobx";
import type { ConfirmPaymentVO, FeeQuestion } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { device } from "@/core/device/device";
import type { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";

/** What a trade would cost. An answer holds for its own question alone: the next question takes it away. */
export class FeeEstimator {
  estimate: ConfirmPaymentVO | undefined = undefined;
  private asked = "";
  /** The same for all questions of one page. */
  private readonly requestId = device.newUuid();

  constructor(private readonly life: Lifetime) {
    makeAutoObservable<FeeEstimator, "asked" | "requestId" | "life">(this, {
      estimate: observableRef,
      asked: false,
      requestId: false,
      life: false,
    });
  }

  async ask(question: FeeQuestion): Promise<void> {
    const asked = JSON.stringify(question);
    if (asked === this.asked && this.estimate) return;
    this.asked = asked;
    this.estimate = undefined;
    const isLatest = () => !this.life.isOver && asked === this.asked;
    try {
      const estimate = await TradeApi.confirmPayment(question, this.requestId);
      if (isLatest()) this.estimate = estimate;
    } catch (error) {
      if (isLatest()) showFailure(error);
    }
  }
}
