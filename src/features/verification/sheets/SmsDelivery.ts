import type { SmsSendResultVO } from "@/api/user/smsCodes";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { warnOfFailure } from "@/ui_kit/dialog/alerts";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import type { SmsCountdown } from "@/ui_kit/forms/SmsCountdown";
import { hasCode, SubmitCode } from "./replies";

export interface SmsDeliveryOptions {
  life: Lifetime;
  mobile: string;
  purpose: "accountClosing" | "trade";
  /** The serial number of an SMS that the back-end has already sent. If it is missing, an SMS is requested at once. */
  sentSerialNo?: string;
}

/** Requests the SMS codes for one sheet: the first, unless it was already sent, and more when the user presses 重新发送. */
export class SmsDelivery {
  /** The serial number of the last SMS, or "" if it has none. `undefined` until an SMS was sent. */
  serialNo: string | undefined;
  wasMistyped = false;
  private readonly sender: SmsCodeSender<SmsSendResultVO>;

  constructor(private readonly options: SmsDeliveryOptions) {
    const { life, mobile, purpose, sentSerialNo } = options;
    this.serialNo = sentSerialNo;
    this.sender = new SmsCodeSender({
      life,
      countdown: {
        firstTick: 59,
        firstLabel: "重新发送",
        countsAtOnce: true,
        label: (secondsLeft) => (secondsLeft > 0 ? `重新发送(${secondsLeft})` : "重新发送"),
      },
      sentText: "验证码已发送，请您注意查收",
      request: () => UserCenterApi.sendSmsCode(mobile, purpose),
      onSent: (sent) => this.noteSent(sent),
    });
    observed(this);
    if (sentSerialNo === undefined) this.sender.send();
    else this.countdown.start();
  }

  get mobile(): string {
    return this.options.mobile;
  }

  get countdown(): SmsCountdown {
    return this.sender.countdown;
  }

  press(): void {
    if (this.countdown.secondsLeft === 0) this.sender.send();
  }

  /** Returns whether the SMS code was wrong. The user reads this on the sheet, or in a toast if the sheet is closed. */
  noteMistyped(error: unknown): boolean {
    this.wasMistyped = hasCode(error, SubmitCode.wrongSmsCode);
    if (this.wasMistyped && this.options.life.isOver) warnOfFailure(error);
    return this.wasMistyped;
  }

  /** Stores the serial number for trades only, because other actions are confirmed by the SMS code alone. */
  private noteSent({ serialNo = "" }: SmsSendResultVO): void {
    this.serialNo = this.options.purpose === "trade" ? serialNo : "";
  }
}
