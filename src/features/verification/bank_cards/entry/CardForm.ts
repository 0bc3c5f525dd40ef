import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { digitsField, mobileField, smsCodeField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import { askForPicture } from "@/ui_kit/permissions/askForPicture";
import type { ChosenBank } from "../arguments";
import { CardBank, type CardBankOptions } from "./CardBank";

/** The `bankSerial` of the bank that confirms cards in its own app. All other banks send an SMS code. */
const APP_SIGNING_BANK = "ZH01";

/** A bank card as the user has entered it. */
export interface EnteredCard {
  bankCardNo: string;
  bankMobile: string;
  bankName: string;
  bankSerial: string;
  capitalMode: string;
}

/** A card that its bank has confirmed. The serial number proves this to the back-end. */
export interface ProvenCard extends EnteredCard {
  applySerialNo: string;
}

interface CardFormOptions extends CardBankOptions {
  /** The number of digits between two spaces. If it is missing, the card's number has no spaces. */
  groupSize?: number;
  longestNumber: number;
  /** The bank that the user has chosen on a web page. Used unless another bank is found for the card's number. */
  chosenBank?: ChosenBank;
  /** The message if no bank is found for the card's number. */
  unsupportedText: string;
}

/** The inputs for a bank card, which several pages share. */
export class CardForm {
  readonly number: InputField;
  readonly mobile = mobileField({ onEdit: () => this.mobileChanged() });
  readonly code = smsCodeField();
  readonly bank: CardBank;
  hasConsent = false;
  /** Whether the user has once typed a complete mobile number. Stays true while they correct it. */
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

  /** The card's number without spaces. */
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

  /** Opens the phone's scanner. `CardProof` receives the number later. */
  scan(): void {
    askForPicture("相机", "上传照片", () => NativeBridgeApi.tell("authCCCard"));
  }

  /** Fills in a number that comes from the scanner or a saved draft. */
  takeNumber(number: string): void {
    this.number.setText("");
    this.number.edit(number);
    this.bank.numberTaken(this.bankCardNo);
  }

  takeMobile(mobile: string): void {
    this.mobile.edit(mobile);
  }

  /** Completes with the card and its bank. If no bank is found, tells the user so and completes with `undefined`. */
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
