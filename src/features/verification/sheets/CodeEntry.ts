import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { CODE_LENGTH } from "./keypad/PasswordBoxes";
import { successShown } from "./successShown";

export interface CodeEntryOptions<R> {
  /** Ends when the sheet closes. */
  life: Lifetime;
  submit: (code: string) => Promise<R | undefined>;
  /** Returns whether `submit` has failed because of a wrong code, and tells the user so. They can then type again. */
  isMistyped?: (error: unknown) => boolean;
  /** Whether another sheet follows, so that no success is shown yet. */
  isFirstStep?: boolean;
  closeSheet: () => void;
}

/** The six digits that the user types on a sheet. They are submitted as soon as the last one is typed. */
export class CodeEntry<R> {
  code = "";
  stage: "typing" | "checking" | "succeeded" = "typing";
  /** Completes with the result of `submit`, or with `undefined` if the user closes the sheet before the last digit. */
  readonly outcome: Promise<R | undefined>;
  private complete: (result: R | undefined | Promise<never>) => void = () => {};

  constructor(private readonly options: CodeEntryOptions<R>) {
    this.outcome = new Promise((resolve) => {
      this.complete = resolve;
    });
    options.life.add(() => this.giveUp());
    observed(this);
  }

  press(key: string): void {
    if (this.stage !== "typing" || this.options.life.isOver) return;
    if (key === "delete") this.code = this.code.slice(0, -1);
    else this.code += key;
    if (this.code.length === CODE_LENGTH) this.check();
  }

  /** Called when the sheet closes. A submission that is under way still completes. */
  giveUp(): void {
    if (this.stage === "typing") this.complete(undefined);
  }

  private async check(): Promise<void> {
    this.stage = "checking";
    try {
      const result = await this.options.submit(this.code);
      if (result !== undefined) await this.showSuccess();
      this.complete(result);
    } catch (error) {
      if (!this.options.isMistyped?.(error)) this.complete(Promise.reject(error));
      else if (this.options.life.isOver) this.complete(undefined);
      else return this.beginAnew();
    }
    this.options.closeSheet();
  }

  private beginAnew(): void {
    this.code = "";
    this.stage = "typing";
  }

  private showSuccess(): Promise<void> | undefined {
    const { life, isFirstStep } = this.options;
    if (life.isOver || isFirstStep) return undefined;
    this.stage = "succeeded";
    return successShown();
  }
}
