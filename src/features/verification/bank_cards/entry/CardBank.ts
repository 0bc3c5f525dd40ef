import type { BankChannelVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { toastFailure } from "@/ui_kit/dialog/alerts";

/** The number of digits at the start of a card's number that identify its bank. */
const BANK_DIGITS = 6;

export interface CardBankOptions {
  /** "0" for the first card of a new investor, "1" for a further card. */
  queryType: "0" | "1";
  /** Whether to look up the bank when the user has typed a number of this length. */
  asksAt: (length: number) => boolean;
}

/** Finds the bank of a card while the user types the card's number. */
export class CardBank {
  channel: BankChannelVO | undefined = undefined;
  /** Whether the back-end has replied that it knows no bank for the number. */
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
    this.lookUp(number).catch((error) => this.tellOnce(error));
  }

  /** Looks up the bank again before the card is used, because an earlier request may have failed. */
  async find(number: string): Promise<BankChannelVO | undefined> {
    await this.lookUp(number);
    return this.channel;
  }

  private async lookUp(number: string): Promise<void> {
    this.asked = number;
    // Replies about an earlier number are ignored.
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

  /** Shows only the first failure, in a toast, because each further digit may cause the same failure. */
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
