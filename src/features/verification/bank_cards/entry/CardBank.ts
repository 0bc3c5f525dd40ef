import { makeAutoObservable, observableRef } from "mobx";
import type { BankChannelVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { showFailure } from "@/ui_kit/dialog/alerts";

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
    makeAutoObservable<CardBank, "asked" | "hasTold" | "options">(this, {
      channel: observableRef,
      asked: false,
      hasTold: false,
      options: false,
    });
  }

  numberChanged(number: string): void {
    if (!number.startsWith(this.asked.slice(0, BANK_DIGITS))) this.forget();
    if (this.options.asksAt(number.length)) this.lookUp(number);
  }

  /** Before the number is used: completes with the bank, for which an earlier request may have failed. */
  async find(number: string): Promise<BankChannelVO | undefined> {
    this.hasTold = false;
    if (!this.channel) await this.lookUp(number);
    return this.channel;
  }

  async lookUp(number: string): Promise<void> {
    this.asked = number;
    // A reply about a number that has been typed over doesn't count.
    const isWanted = () => this.asked === number;
    try {
      const [channel] = await UserCenterApi.getBankChannelsForCard(number, this.options.queryType);
      if (isWanted()) this.answered(channel);
    } catch (error) {
      if (isWanted()) this.failed(error);
    }
  }

  private answered(channel: BankChannelVO | undefined): void {
    this.channel = channel;
    this.isUnsupported = !channel;
  }

  /** Each further digit may fail the same way, and the user knows by then. */
  private failed(error: unknown): void {
    this.answered(undefined);
    this.isUnsupported = false;
    if (!this.hasTold) showFailure(error);
    this.hasTold = true;
  }

  private forget(): void {
    this.asked = "";
    this.hasTold = false;
    this.channel = undefined;
    this.isUnsupported = false;
  }
}
