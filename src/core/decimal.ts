import { Big, type BigSource } from "big.js";

/** An exact decimal number, for sums, limits and comparisons of money and shares: `Big(0.1).plus(0.2).eq(0.3)`. */
export { Big };

const NUMBER = /^[+-]?(?=\.?\d)(\d{1,3}(,\d{3})+|\d*)(\.\d*)?$/;

/** Reads "1,234.50", as typed by the user or sent by the back-end. Returns `undefined` if the text is no number. */
export function parseDecimal(text: string | undefined): Big | undefined {
  const typed = text?.trim() ?? "";
  return NUMBER.test(typed) ? Big(typed.replace(/[+,]/g, "")) : undefined;
}

export function sum(values: Iterable<BigSource>): Big {
  let total = Big(0);
  for (const value of values) total = total.plus(value);
  return total;
}
