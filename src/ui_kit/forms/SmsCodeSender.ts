import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { tellFailure } from "../dialog/alerts";
import { withLoading } from "../dialog/loading";
import { showToast } from "../dialog/toast";
import { type CountdownOptions, SmsCountdown } from "./SmsCountdown";

interface SmsCodeSenderOptions<Sent> {
  life: Lifetime;
  countdown?: CountdownOptions;
  /** Checks the page's inputs. If it returns false, it must have told the user why. */
  check?: () => boolean;
  /** Requests a code. Completes with `undefined` if none was sent, because the user has to do something else first. */
  request: () => Promise<Sent | undefined>;
  onSent?: (sent: Sent) => void;
  sentText?: string;
  /** Called after a failure. By default, a toast is shown. */
  onFailed?: (error: Error) => void;
  /** Whether the loading overlay covers the page during the request. */
  showsLoading?: boolean;
}

/** Sends SMS codes, one at a time. The user can request another one only after the countdown. */
export class SmsCodeSender<Sent> {
  readonly countdown: SmsCountdown;
  isSending = false;
  hasSent = false;

  constructor(private readonly options: SmsCodeSenderOptions<Sent>) {
    this.countdown = new SmsCountdown(options.life, options.countdown);
    observed(this);
  }

  /** Sends a code, unless the inputs are invalid, the countdown is running or a code is already being sent. */
  async press(): Promise<void> {
    if (this.countdown.isRunning || this.isSending) showToast("请勿重复发送");
    else if (this.options.check?.() ?? true) await this.send();
  }

  /** Sends a code even if the countdown is still running. */
  async send(): Promise<void> {
    if (this.isSending) return;
    const { request, showsLoading = true } = this.options;
    this.setSending(true);
    try {
      const sent = await (showsLoading ? withLoading(request) : request());
      if (sent !== undefined) this.succeeded(sent);
    } catch (error) {
      this.failed(error as Error);
    } finally {
      this.setSending(false);
    }
  }

  private setSending(isSending: boolean): void {
    this.isSending = isSending;
  }

  private succeeded(sent: Sent): void {
    this.hasSent = true;
    this.countdown.start();
    showToast(this.options.sentText ?? "验证码发送成功");
    this.options.onSent?.(sent);
  }

  private failed(error: Error): void {
    (this.options.onFailed ?? tellUnsentCode)(error);
  }
}

export function tellUnsentCode(error: unknown): void {
  tellFailure(error, () => showToast("发送短信请求失败，请您稍后重试"));
}
