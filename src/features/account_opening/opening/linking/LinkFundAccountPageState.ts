import { UserCenterApi } from "@/api/user/UserCenterApi";
import { sessionStore } from "@/core/store/SessionStore";
import { continueWithExistingAccount } from "@/features/verification";
import { codeField } from "@/ui_kit/forms/fields";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { LinkFundAccountArguments } from "../arguments";

const HIDDEN_DIGITS = 4;

/** The first step to link a fund account that was opened elsewhere. The user confirms their ID number. */
export class LinkFundAccountPageState {
  readonly lastDigits = codeField({ length: HIDDEN_DIGITS });

  constructor(private readonly args: LinkFundAccountArguments) {}

  /** The ID number, without the last four digits if the user has to type them. */
  get shownNumber(): string {
    const { gateMode, certificate } = this.args;
    return gateMode ? certificate.slice(0, -HIDDEN_DIGITS) : certificate;
  }

  get isComplete(): boolean {
    return !this.args.gateMode || this.lastDigits.isFull;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    await submitForm(() => this.findAccount((this.shownNumber + this.lastDigits.text).toUpperCase()));
  }

  /**
   * Finds the account. The user then proves that it is theirs: by a bank card if the account has no verified one,
   * otherwise by the trade password.
   */
  private async findAccount(certificateNo: string): Promise<void> {
    const { mobile, onDone, custName = sessionStore.user?.clientInfo?.custName ?? "" } = this.args;
    if (await continueWithExistingAccount(onDone)) return;
    const client = await UserCenterApi.getFundClientInfo(certificateNo);
    if (client.bindable && client.mobile && !client.bankCardAuthed) {
      pushPage("OpeningBankCardPage", {
        params: { certificateNo, custName, jumpType: "4" },
        onDone,
        isResumed: false,
      });
    } else pushPage("LinkTradePasswordPage", { certificateNo, mobile });
  }
}
