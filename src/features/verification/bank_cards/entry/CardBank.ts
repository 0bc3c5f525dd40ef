import type { BankChannelVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { toastFailure } from "@/ui_kit/dialog/alerts";

/** So many of a card's first digits tell its bank. */
const BANK_DIGITS = 6;

export interface CardBankOptions {
  /** How the back-end tells a new investor's card from a further one. */
  queryType: "0" | "1";
  /** Whether a number of this length, just typed, is worth a request. */
  asksAt: (length: number) => boolean;
}

/** Finds out while a card's number is typed which bank it belongs to. */
export class CardBank {
  channel: BankChannelVO | undefined = undefined;
  /** The back-end has answered, and knows no bank for the number. */
  isUnsupported = false;
  private asked = "";
  private hasTold = false;

  constructor(private readonly options: CardBankOptions) {
    observed(this);
  }

  numberTyped(number: string): void {
    if (!number.startsWith(this.asked.slice(0, BANK_DIGITS))) this.forget();
    if (this.options.asksAt(number.length)) this.numberTaken(number);
  }

  numberTaken(number: string): void {
    this.lookUp(number).catch((error) => {
      this.tellOnce(error);
      repeatAfterCaptcha(
        error,
        () => this.asked === number,
        () => this.numberTaken(number),
      );
    });
  }

  /** For a number that is about to be used: an earlier request may have failed. */
  async find(number: string): Promise<BankChannelVO | undefined> {
    await this.lookUp(number);
    return this.channel;
  }

  private async lookUp(number: string): Promise<void> {
    this.asked = number;
    // A reply about a number that has been typed over doesn't count.
    const isWanted = () => this.asked === number;
    try {
      const [channel] = await UserCenterApi.getBankChannelsForCard(number, this.options.queryType);
      if (isWanted()) this.answered(channel);
    } catch (error) {
      if (isWanted()) throw error;
    }
  }

  private answered(channel: BankChannelVO | undefined): void {
    this.channel = channel;
    this.isUnsupported = !channel;
  }

  /** In passing: the user is typing, and each further digit may fail the same way. */
  private tellOnce(error: unknown): void {
    if (!this.hasTold && !this.channel) toastFailure(error);
    this.hasTold = true;
  }

  private forget(): void {
    this.asked = "";
    this.hasTold = false;
    this.channel = undefined;
    this.isUnsupported = false;
  }
}
