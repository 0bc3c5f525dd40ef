import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import type { NativeReply } from "@/core/host/NativeHost";
import type { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { BankAppSigning, type CardOwner } from "./BankAppSigning";
import type { CardForm, EnteredCard, ProvenCard } from "./CardForm";

/** The number of digits that a bank card's number has at least. */
const SHORTEST_NUMBER = 13;

interface SentCode {
  bankSerialNo?: string;
}

interface CardProofOptions {
  /** The name and ID number of the card's owner, if the back-end doesn't know the user yet. */
  owner?: CardOwner;
  sendCode: (card: EnteredCard) => Promise<SentCode>;
  /** The analytics event for a press on the button that sends an SMS code. */
  sendEvent?: string;
  /** Shows why the SMS code or the card wasn't accepted. `showFailure` by default. */
  tellFailure?: (error: unknown) => void;
  /** The most requests that are sent after each return from the bank's app, to find out if the card is confirmed. */
  mostRequests: number;
  /** Called with the card once the bank has confirmed it. */
  onProven: (card: ProvenCard, way: "sms" | "app") => Promise<void>;
}

/** Has the bank confirm the entered card, by an SMS code to the card's owner or in the bank's own app. */
export class CardProof {
  readonly sms: SmsCodeSender<SentCode>;
  private readonly signing: BankAppSigning;
  /** The card for which the last SMS code was sent. */
  private codeCard: EnteredCard | undefined;
  private bankSerialNo = "";

  constructor(
    private readonly page: PageHandle,
    life: Lifetime,
    private readonly form: CardForm,
    private readonly options: CardProofOptions,
  ) {
    this.signing = new BankAppSigning(life, options.mostRequests, options.owner);
    this.sms = new SmsCodeSender({
      life,
      check: () => {
        if (options.sendEvent) Analytics.onEvent(options.sendEvent);
        return this.checkNumbers();
      },
      request: () => this.sendCode(),
      onSent: () => form.code.focus(),
      onFailed: showFailure,
    });
  }

  start(): void {
    this.page.onNativeMessage((message) => this.onNativeMessage(message));
  }

  async submit(): Promise<void> {
    if (!this.form.isComplete || !this.checkNumbers()) return;
    if (this.form.isSignedInApp) return submitForm(() => this.sign());
    if (this.form.code.text.length < 6) return showToast("请输入正确的验证码");
    await submitForm(() => this.verifyCode(), this.options.tellFailure);
  }

  /** Called when the bank's app reports that the user has finished there, or when the user says so. */
  async finishSigning(): Promise<void> {
    this.signing.countAnew();
    await submitForm(async () => {
      const signed = await this.signing.result();
      if (signed) await this.options.onProven(signed, "app");
    });
  }

  private checkNumbers(): boolean {
    const problem =
      (this.form.bankCardNo.length < SHORTEST_NUMBER && "请输入正确的银行卡号") ||
      (!InputRules.isMainlandMobile(this.form.mobile.text) && "请输入正确的手机号");
    if (problem) showToast(problem);
    return !problem;
  }

  private async sendCode(): Promise<SentCode | undefined> {
    const card = await this.form.read();
    if (!card || this.form.isSignedInApp) return undefined;
    const sent = await this.options.sendCode(card);
    this.codeCard = card;
    this.bankSerialNo = sent.bankSerialNo ?? "";
    return sent;
  }

  private async verifyCode(): Promise<void> {
    const { codeCard: card, form } = this;
    if (card?.bankCardNo !== form.bankCardNo || card.bankMobile !== form.mobile.text) {
      // Without the countdown, the user can request an SMS code for the corrected number at once.
      this.sms.countdown.stop();
      return showToast("请先获取验证码");
    }
    const verified = await UserCenterApi.verifyBankCardAuthCode(this.bankSerialNo, form.code.text, card.bankMobile);
    await this.options.onProven({ ...card, applySerialNo: verified.applySerialNo ?? "" }, "sms");
  }

  private async sign(): Promise<void> {
    const card = await this.form.read();
    const signed = card && (await this.signing.begin(card));
    if (signed) await this.options.onProven(signed, "app");
  }

  private onNativeMessage({ replyMap }: NativeReply): boolean {
    switch (replyMap?.methodname) {
      case "goBackBankCarBean":
        this.form.takeNumber(String(replyMap.bandNumber ?? ""));
        return true;
      case "goCMBBindSuccess":
        if (this.page.isOnTop()) this.finishSigning();
        return true;
      case "goCMBBindError":
        showToast("绑定失败");
        return true;
      default:
        return false;
    }
  }
}
