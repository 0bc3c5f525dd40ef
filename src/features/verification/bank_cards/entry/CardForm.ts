import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { digitsField, mobileField, smsCodeField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import { askForPicture } from "@/ui_kit/permissions/askForPicture";
import type { ChosenBank } from "../arguments";
import { CardBank, type CardBankOptions } from "./CardBank";

/** Has its cards signed in an app of its own; others send a code to the card's owner. */
const APP_SIGNING_BANK = "ZH01";

/** A card as the user has entered it. */
export interface EnteredCard {
  bankCardNo: string;
  bankMobile: string;
  bankName: string;
  bankSerial: string;
  capitalMode: string;
}

/** A card that its bank has confirmed to be the user's; the serial number proves it. */
export interface ProvenCard extends EnteredCard {
  applySerialNo: string;
}

interface CardFormOptions extends CardBankOptions {
  /** The digits stand in one piece without it. */
  groupSize?: number;
  longestNumber: number;
  /** As good as one that was found. */
  chosenBank?: ChosenBank;
  /** What the user is told of a card without a known bank. */
  unsupportedText: string;
}

/** What a page asks of somebody who has a bank card. */
export class CardForm {
  readonly number: InputField;
  readonly mobile = mobileField({ onEdit: () => this.mobileChanged() });
  readonly code = smsCodeField();
  readonly bank: CardBank;
  hasConsent = false;
  /** Whether there was a whole number before; it may be mended since. */
  hasGivenMobile = false;

  constructor(private readonly options: CardFormOptions) {
    const { groupSize, longestNumber } = options;
    this.bank = new CardBank(options);
    this.number = digitsField({
      groupSize,
      maxLength: longestNumber,
      onEdit: () => this.bank.numberTyped(this.bankCardNo),
    });
    observed(this);
  }

  /** The digits alone. */
  get bankCardNo(): string {
    return this.number.text.replaceAll(" ", "");
  }

  get isSignedInApp(): boolean {
    return this.knownBank?.bankSerial === APP_SIGNING_BANK;
  }

  get isComplete(): boolean {
    const hasCode = this.isSignedInApp || this.code.text !== "";
    return this.bankCardNo !== "" && this.mobile.text !== "" && hasCode && this.hasConsent;
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  /** The scanner tells the number later. */
  scan(): void {
    askForPicture("相机", "上传照片", () => NativeBridgeApi.tell("authCCCard"));
  }

  /** Puts in a number that wasn't typed. */
  takeNumber(number: string): void {
    this.number.setText("");
    this.number.edit(number);
    this.bank.numberTaken(this.bankCardNo);
  }

  takeMobile(mobile: string): void {
    this.mobile.edit(mobile);
  }

  /** Completes with the card and its bank. When the bank isn't known the user is told, and it completes with nothing. */
  async read(): Promise<EnteredCard | undefined> {
    const { bankCardNo, mobile } = this;
    const bankMobile = mobile.text;
    const bank = this.knownBank ?? (await this.bank.find(bankCardNo));
    if (bank) {
      const { bankName = "", bankSerial = "", capitalMode = "" } = bank;
      return { bankCardNo, bankMobile, bankName, bankSerial, capitalMode };
    }
    if (this.bank.isUnsupported) showToast(this.options.unsupportedText);
    return undefined;
  }

  private get knownBank(): ChosenBank | undefined {
    return this.bank.channel ?? this.options.chosenBank;
  }

  private mobileChanged(): void {
    if (this.mobile.isFull) this.hasGivenMobile = true;
  }
}
