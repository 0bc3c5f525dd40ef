/*
 * Holds the email form's text and decides when it may be saved. A valid address goes to the
 * opener's `onSaved` together with the password from the arguments, and then the page closes with
 * -1.
 */
import { observed } from "@/core/observed";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { emailField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { BindEmailArguments } from "./arguments";

const EMAIL = /^[\w-]+(\.[\w-]+)*@([a-zA-Z0-9-]+\.)+[a-zA-Z0-9]{2,4}$/;

export class BindEmailPageState {
  readonly email: InputField;
  /** Whether the button 保存 works. An address that is already saved has to be edited first. */
  canSave: boolean;
  /**
   * The function reads `email` only when the check runs, so it may be created before the
   * constructor sets the field.
   */
  readonly check = new FormCheck(() => [[!EMAIL.test(this.email.text), "email", "请确认您输入的邮箱地址是否正确!"]]);

  constructor(
    private readonly page: PageHandle<-1>,
    private readonly args: BindEmailArguments,
  ) {
    this.canSave = args.isUnsaved === true;
    this.email = emailField({
      text: args.currentEmail,
      onEdit: (text) => {
        // Any edit that leaves some text enables saving, even if it restores the old address.
        this.canSave = text !== "";
      },
    });
    observed(this);
  }

  save(): void {
    if (!this.canSave || !this.check.passes()) return;
    this.args.onSaved?.(this.email.text, this.args.password);
    this.page.close(-1);
  }
}
