import { reaction } from "mobx";
import { Big, parseDecimal } from "@/core/decimal";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { amountField } from "@/ui_kit/forms/fields";

/** The buttons that fill in a fraction of the usable shares, or all of them. */
export const shortcuts = [
  { title: "1/3", part: 0.3333333333333333 },
  { title: "1/2", part: 0.5 },
  { title: "全部", part: 1 },
] as const;

export type Shortcut = (typeof shortcuts)[number];
export const ALL = shortcuts[2];

/** The number of shares to sell or convert, typed or set by a shortcut. */
export class ShareEntry {
  readonly field = amountField({ onEdit: () => this.forgetShortcut() });
  shortcut: Shortcut | undefined = undefined;

  /** `usableShare` returns how many shares can be sold now. The number may change while the form is open. */
  constructor(
    life: Lifetime,
    private readonly usableShare: () => number | undefined,
  ) {
    observed(this);
    life.add(
      reaction(
        () => this.usable.toFixed(2),
        () => this.shortcut === ALL && this.usable.gt(0) && this.fill(ALL),
      ),
    );
  }

  /** The shares that can be sold now. Rounded down to hundredths, because orders accept no smaller parts of a share. */
  get usable(): Big {
    return Big(this.usableShare() ?? 0).round(2, Big.roundDown);
  }

  get isEmpty(): boolean {
    return this.field.text === "";
  }

  get shares(): Big {
    return parseDecimal(this.field.text) ?? Big(0);
  }

  fill(shortcut: Shortcut): void {
    this.shortcut = shortcut;
    this.field.setText(this.usable.times(shortcut.part).toFixed(2));
  }

  private forgetShortcut(): void {
    this.shortcut = undefined;
  }
}
