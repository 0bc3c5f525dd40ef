import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";

/** Whether it is broken, the row that it is about, and what the user is told then. */
export type FormRule<Row extends string> = readonly [isBroken: boolean, row: Row, message: string];

/** Checks a form when it is sent: tells the first broken rule, and which row is to be mended until it is. */
export class FormCheck<Row extends string = string> {
  private told: FormRule<Row> | undefined = undefined;

  /** `rules` looks at the form as it is now. */
  constructor(private readonly rules: () => FormRule<Row>[]) {
    observed(this);
  }

  passes(): boolean {
    this.told = this.firstBroken;
    if (this.told) showToast(this.told[2]);
    return this.told === undefined;
  }

  /** Another one after each try to send the form, also when it is about the same row. */
  get toMend(): FormRule<Row> | undefined {
    return this.told && this.firstBroken?.[1] === this.told[1] ? this.told : undefined;
  }

  private get firstBroken(): FormRule<Row> | undefined {
    return this.rules().find(([isBroken]) => isBroken);
  }
}
