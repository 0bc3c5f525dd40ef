import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { isPasswordLocked } from "@/features/verification";
import { showFailure, warnOfFailure } from "@/ui_kit/dialog/alerts";
import { InputField } from "@/ui_kit/forms/InputField";
import { digitsOnly } from "@/ui_kit/forms/inputFilters";
import { submitForm } from "@/ui_kit/forms/submitForm";

export const PASSWORD_LENGTH = 6;

/** The present trade password, which the back-end has to confirm before something about the account changes. */
export class TradePasswordEntry {
  readonly field = new InputField({ maxLength: PASSWORD_LENGTH, filters: [digitsOnly], isSecret: true });

  constructor() {
    observed(this);
  }

  get isComplete(): boolean {
    return this.field.isFull;
  }

  /** A refused password has to be typed anew. */
  verify(mobile: string, onVerified: (password: string) => void): Promise<void> {
    const password = this.field.text;
    return submitForm(
      async () => {
        await UserCenterApi.verifyTradePassword(mobile, password);
        onVerified(password);
        // The page stays open beneath those that follow.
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

/** A locked password can't be typed better: the user has to do something else. */
export function tellRefusal(error: unknown): void {
  if (isPasswordLocked(error)) warnOfFailure(error);
  else showFailure(error);
}
