import type { CardSigning } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { Lifetime } from "@/core/Lifetime";
import { isCaptchaOpen } from "@/core/net/captcha";
import { needsCaptcha } from "@/core/net/Outcome";
import { pause } from "@/core/time";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import type { EnteredCard, ProvenCard } from "./CardForm";

/** In milliseconds. The time between two requests that ask whether the bank has confirmed the card. */
const PERIOD = 2_000;

export interface CardOwner {
  certificateNo: string;
  custName: string;
}

/** Lets the user confirm ("sign") a bank card in the bank's own app. A serial number from the back-end proves this. */
export class BankAppSigning {
  private card: EnteredCard | undefined;
  private requestsLeft = 0;

  constructor(
    private readonly life: Lifetime,
    private readonly mostRequests: number,
    private readonly owner: CardOwner = { certificateNo: "", custName: "" },
  ) {}

  /** Completes with the card if the bank has already confirmed it. Otherwise opens the bank's app. */
  async begin(card: EnteredCard): Promise<ProvenCard | undefined> {
    this.card = card;
    const { applySerialNo, url } = await UserCenterApi.sendPaymentIdentify(this.application(card));
    if (isSerialNo(applySerialNo)) return { ...card, applySerialNo };
    if (url) NativeBridgeApi.tell("goBindCardCMB", [url]);
    else showToast("获取银行操作流水号失败,请稍后重试");
    return undefined;
  }

  /** Called when the user is back from the bank's app. Allows `result` to send `mostRequests` requests again. */
  countAnew(): void {
    this.requestsLeft = this.mostRequests;
  }

  /**
   * Asks the back-end every two seconds whether the bank has confirmed the card. Shows a failure if it hasn't done so
   * after the last request.
   */
  async result(): Promise<ProvenCard | undefined> {
    const { card } = this;
    if (!card) return undefined;
    let problem: unknown;
    let tell: (applySerialNo?: string) => void = () => {};
    const signed = new Promise<string | undefined>((resolve) => {
      tell = resolve;
    });
    const ask = async () => {
      const { applySerialNo } = await UserCenterApi.receivePaymentIdentify(this.application(card));
      if (isSerialNo(applySerialNo)) tell(applySerialNo);
    };
    while (!this.life.isOver) {
      const applySerialNo = await Promise.race([signed, pause(PERIOD)]);
      if (applySerialNo) return { ...card, applySerialNo };
      // After a closed captcha, the next request would open it again.
      if (needsCaptcha(problem)) return undefined;
      if (isCaptchaOpen()) continue;
      if (this.requestsLeft === 0) {
        toastFailure(problem, "绑定失败,请稍后重试");
        return undefined;
      }
      this.requestsLeft--;
      ask().catch((error) => {
        problem = error;
        if (needsCaptcha(error)) tell();
      });
    }
    return undefined;
  }

  private application({ bankMobile: mobile, capitalMode, bankCardNo, bankSerial }: EnteredCard): CardSigning {
    return { ...this.owner, capitalMode, bankCardNo, bankSerial, mobile };
  }
}

function isSerialNo(text: string | undefined): text is string {
  return text !== undefined && text.length >= 2;
}
