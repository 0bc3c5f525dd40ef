import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { isPasswordLocked } from "@/features/verification";
import { showFailure, warnOfFailure } from "@/ui_kit/dialog/alerts";
import { InputField } from "@/ui_kit/forms/InputField";
import { digitsOnly } from "@/ui_kit/forms/inputFilters";
import { submitForm } from "@/ui_kit/forms/submitForm";

export const PASSWORD_LENGTH = 6;

/** The input for the current trade password, which the back-end checks before the user may change the account. */
export class TradePasswordEntry {
  readonly field = new InputField({ maxLength: PASSWORD_LENGTH, filters: [digitsOnly], isSecret: true });

  constructor() {
    observed(this);
  }

  get isComplete(): boolean {
    return this.field.isFull;
  }

  /** Has the back-end check the password, and then empties the input. */
  verify(mobile: string, onVerified: (password: string) => void): Promise<void> {
    const password = this.field.text;
    return submitForm(
      async () => {
        await UserCenterApi.verifyTradePassword(mobile, password);
        onVerified(password);
        // This page stays open below the next one, and must not keep the password.
        this.field.setText("");
      },
      (error) => {
        this.field.setText("");
        tellRefusal(error);
        if (!isPasswordLocked(error)) this.field.focus();
      },
    );
  }
}

/** Shows why the password was rejected. If it is locked, the message appears in a warning colour. */
export function tellRefusal(error: unknown): void {
  if (isPasswordLocked(error)) warnOfFailure(error);
  else showFailure(error);
}
