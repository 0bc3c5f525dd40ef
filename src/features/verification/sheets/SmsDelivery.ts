import type { SmsSendResultVO } from "@/api/user/smsCodes";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import type { SmsCountdown } from "@/ui_kit/forms/SmsCountdown";
import { hasCode, SubmitCode } from "./replies";

export interface SmsDeliveryOptions {
  life: Lifetime;
  mobile: string;
  purpose: "accountClosing" | "trade";
  /** Names the code that the back-end has sent already. Without it the first is sent at once. */
  sentSerialNo?: string;
}

/** Brings the SMS codes of one sheet, and another when the first doesn't arrive. */
export class SmsDelivery {
  /** Of the last SMS, or "" where it has none. Nothing until one was sent. */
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

  noteMistyped(error: unknown): boolean {
    this.wasMistyped = hasCode(error, SubmitCode.wrongSmsCode);
    return this.wasMistyped;
  }

  /** Only the codes for trades are told apart by their number. */
  private noteSent({ serialNo = "" }: SmsSendResultVO): void {
    this.serialNo = this.options.purpose === "trade" ? serialNo : "";
  }
}
