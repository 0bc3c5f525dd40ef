/** What counts as a decimal number: a number stands for its shortest text, 0.1 for one tenth. */
export type Amount = Decimal | number;

const PLAIN_NUMBER = /^([+-]?)(?=\.?\d)(\d{1,3}(?:,\d{3})+|\d*)\.?(\d*)$/;

/** An exact decimal number, for sums, limits and comparisons of money and shares. */
export class Decimal {
  private constructor(
    private readonly units: bigint,
    private readonly scale: number,
  ) {}

  /** Reads "1,234.50", as typed or as the back-end writes it. What is no number gives nothing. */
  static parse(text: string | undefined): Decimal | undefined {
    const parts = PLAIN_NUMBER.exec(text?.trim() ?? "");
    if (!parts) return undefined;
    const [, sign, whole = "", fraction = ""] = parts;
    const units = BigInt(whole.replaceAll(",", "") + fraction);
    return new Decimal(sign === "-" ? -units : units, fraction.length);
  }

  static of(value: Amount): Decimal {
    if (value instanceof Decimal) return value;
    const [plain, exponent = "0"] = String(value).split("e");
    const mantissa = Decimal.parse(plain);
    if (!mantissa) throw new RangeError("Not a finite number");
    const scale = mantissa.scale - Number(exponent);
    return scale < 0 ? new Decimal(mantissa.units * power(-scale), 0) : new Decimal(mantissa.units, scale);
  }

  plus(other: Amount): Decimal {
    const [one, two, scale] = this.alignedWith(other);
    return new Decimal(one + two, scale);
  }

  minus(other: Amount): Decimal {
    const [one, two, scale] = this.alignedWith(other);
    return new Decimal(one - two, scale);
  }

  times(other: Amount): Decimal {
    const factor = Decimal.of(other);
    return new Decimal(this.units * factor.units, this.scale + factor.scale);
  }

  /** Below 0 when this is the smaller one, above 0 when it is the greater. */
  compare(other: Amount): number {
    const [one, two] = this.alignedWith(other);
    return one < two ? -1 : one > two ? 1 : 0;
  }

  equals(other: Amount): boolean {
    return this.compare(other) === 0;
  }

  isBelow(other: Amount): boolean {
    return this.compare(other) < 0;
  }

  isAbove(other: Amount): boolean {
    return this.compare(other) > 0;
  }

  /** A half goes away from zero. */
  round(decimals: number): Decimal {
    if (decimals >= this.scale) return new Decimal(this.units * power(decimals - this.scale), decimals);
    const step = power(this.scale - decimals);
    const half = this.units < 0n ? -step / 2n : step / 2n;
    return new Decimal((this.units + half) / step, decimals);
  }

  toFixed(decimals: number): string {
    const { units } = this.round(decimals);
    const digits = String(units < 0n ? -units : units).padStart(decimals + 1, "0");
    const whole = digits.slice(0, digits.length - decimals);
    return (units < 0n ? "-" : "") + (decimals > 0 ? `${whole}.${digits.slice(-decimals)}` : whole);
  }

  toNumber(): number {
    return Number(this.toFixed(this.scale));
  }

  private alignedWith(other: Amount): [bigint, bigint, number] {
    const { units, scale } = Decimal.of(other);
    const common = Math.max(scale, this.scale);
    return [this.units * power(common - this.scale), units * power(common - scale), common];
  }
}

function power(exponent: number): bigint {
  return BigInt(`1${"0".repeat(exponent)}`);
}

export function sum(values: Iterable<Amount>): Decimal {
  let total = Decimal.of(0);
  for (const value of values) total = total.plus(value);
  return total;
}

/** How a real is written into a text: as short as it reads back, with at least one decimal (5 → "5.0"). */
export function doubleText(value: number): string {
  return Number.isInteger(value) && Math.abs(value) < 1e21 ? value.toFixed(1) : String(value);
}
