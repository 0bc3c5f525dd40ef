/**
 * Amounts are calculated in whole numbers, which avoids rounding errors: money in cents, shares in hundredths, net
 * values in ten-thousandths.
 */
export type Cents = number;
export type ShareUnits = number;

/** Converts yuan to cents, or shares to hundredths. */
export function toUnits(amount: number): number {
  return Math.round(amount * 100);
}

export function toAmount(units: number): number {
  return units / 100;
}

export function worthOf(shares: ShareUnits, nav: number): Cents {
  return Math.round((shares * Math.round(nav * 10_000)) / 10_000);
}

export function sharesFor(money: Cents, nav: number): ShareUnits {
  return Math.round((money * 10_000) / Math.round(nav * 10_000));
}

/** Formats an amount as "1,234.50". */
export function amountText(cents: Cents): string {
  const [whole = "", fraction] = (Math.abs(cents) / 100).toFixed(2).split(".");
  return `${cents < 0 ? "-" : ""}${whole.replace(/\B(?=(\d{3})+$)/g, ",")}.${fraction}`;
}

/** Formats a profit as "+1,234.50", "-5.00" or "0.00". */
export function profitText(cents: Cents): string {
  return (cents > 0 ? "+" : "") + amountText(cents);
}

/** Formats a rate of return as "+1.23%". */
export function rateText(profit: Cents, base: Cents): string {
  const hundredths = base > 0 ? Math.round((profit / base) * 10_000) : 0;
  return `${profitText(hundredths)}%`;
}

export function sum<T>(items: T[], unitsOf: (item: T) => number): number {
  return items.reduce((total, item) => total + unitsOf(item), 0);
}
