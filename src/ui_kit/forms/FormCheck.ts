import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";

/** A rule of a form: whether it is broken, the row that it is about, and the message for the user. */
export type FormRule<Row extends string> = readonly [isBroken: boolean, row: Row, message: string];

/**
 * Checks a form when the user sends it. Shows the message of the first broken rule, and marks the rule's row until the
 * user has corrected it.
 */
export class FormCheck<Row extends string = string> {
  private told: FormRule<Row> | undefined = undefined;

  /** `rules` returns the rules for the form's current content. */
  constructor(private readonly rules: () => FormRule<Row>[]) {
    observed(this);
  }

  passes(): boolean {
    const broken = this.firstBroken;
    // The copy is a new object, so that the row is scrolled into view again after each attempt.
    this.told = broken && [...broken];
    if (this.told) showToast(this.told[2]);
    return this.told === undefined;
  }

  /** The broken rule whose row is marked, or `undefined` if no row is. */
  get toMend(): FormRule<Row> | undefined {
    return this.told && this.firstBroken?.[1] === this.told[1] ? this.told : undefined;
  }

  private get firstBroken(): FormRule<Row> | undefined {
    return this.rules().find(([isBroken]) => isBroken);
  }
}
