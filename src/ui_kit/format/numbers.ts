/** A pattern such as "0.00", with a zero for each decimal. "#,##0.00" groups the digits too. */
export type NumberPattern = `${string}0` | `${string}0.${string}`;

/** Rounds to a number of decimals. A half is rounded away from zero. */
export function roundTo(value: number, decimals: number): number {
  return Number(value.toFixed(decimals));
}

interface Rounding {
  toFixed(decimals: number): string;
}

/** Rounds a value. The result is never "-0.00". */
function rounded(value: Rounding, decimals: number): string {
  return value.toFixed(decimals).replace(/^-(?=[0.]+$)/, "");
}

/** Writes a number, or a `Big` of the library big.js. */
export function formatNumber(value: Rounding, pattern: NumberPattern): string {
  const [, decimals = ""] = pattern.split(".");
  const text = rounded(value, decimals.length);
  return pattern.includes(",") ? groupThousands(text) : text;
}

/** "1234567.891" → "1,234,567.891" */
export function groupThousands(text: string): string {
  const [whole = "", ...fraction] = text.split(".");
  return [whole.replace(/\B(?=(\d{3})+$)/g, ","), ...fraction].join(".");
}

/** No real price, yield or amount is as large as this, so such a number is treated as missing. */
const MOST = 1e15;

export function isFigure(value: number | undefined): value is number {
  return value !== undefined && Math.abs(value) < MOST;
}

interface SignedOptions {
  pattern?: NumberPattern;
  /** Adds "%". The value must be a percentage already. */
  percent?: boolean;
  /** Puts "+" before a positive number, unless it is rounded to 0. */
  plus?: boolean;
  whenMissing?: string;
}

/** Writes a net value, a yield or a change, such as "+1.50%". */
export function formatSigned(value: number | undefined, options: SignedOptions = {}): string {
  const { pattern = "0.00", percent = false, plus = false, whenMissing = "0.00" } = options;
  if (!isFigure(value)) return whenMissing;
  const text = formatNumber(value, pattern);
  return `${plus && value > 0 && /[1-9]/.test(text) ? "+" : ""}${text}${percent ? "%" : ""}`;
}

export interface DecimalOptions {
  /** Whether the number is written as a change in percent, such as "+1.23%". */
  signedPercent?: boolean;
  pattern?: NumberPattern;
  decimals?: number;
}

/** Writes a number, such as a net value or a yield, or "--" if it is missing. */
export function formatDecimal(value: number | undefined, options: DecimalOptions = {}): string {
  const { signedPercent = false, pattern, decimals = 2 } = options;
  if (!isFigure(value)) return "--";
  if (!signedPercent) return rounded(value, decimals);
  return formatSigned(roundTo(value, decimals), { pattern, plus: true, percent: true });
}

/** Writes a number in units of 万 (10,000). */
export function formatTenThousands(value: number | undefined, { twoDecimals = false } = {}): string {
  return value ? (value / 10_000).toFixed(twoDecimals ? 2 : 1) : "0";
}

const unitWords: [isReached: (amount: number) => boolean, word: string][] = [
  [(amount) => amount > 1e9, "十亿"],
  [(amount) => amount >= 1e8, "亿"],
  [(amount) => amount >= 1e7, "千万"],
  [(amount) => amount >= 1e6, "百万"],
  [(amount) => amount >= 1e5, "十万"],
  [(amount) => amount >= 1e4, "万"],
  [(amount) => amount >= 1e3, "千"],
];

/** Returns the order of magnitude of a typed amount, such as "十万". It is shown beside the input. */
export function amountUnitLabel(typed: string): string {
  const amount = Number(typed.replaceAll(",", ""));
  return unitWords.find(([isReached]) => isReached(amount))?.[1] ?? "";
}
