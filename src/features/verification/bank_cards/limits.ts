import { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";

/** Returns "5.0万" for 50,000 yuan. */
function inTenThousands(yuan: Big): string {
  return `${doubleText(yuan.times(0.0001).toNumber())}万`;
}

/** Formats a limit of the bank that was found for a card's number. Limits below 100 yuan are written without 万. */
export function formatBankLimit(yuan: number): string {
  const whole = Big(yuan).round(0);
  if (whole.eq(0)) return "不限额";
  return yuan < 100 ? doubleText(yuan) : inTenThousands(whole);
}

/** Formats a limit of a bound card. Limits below 10,000 yuan are written without 万. */
function formatCardLimit(yuan: number): string {
  const whole = Big(yuan).round(0);
  if (whole.eq(0)) return "不限额";
  return whole.lt(10_000) ? whole.toFixed(0) : inTenThousands(whole);
}

export interface Limits {
  perTrade?: number;
  perDay?: number;
  perMonth?: number;
}

export function cardLimitsText({ perTrade, perDay }: Limits): string {
  if (perTrade === undefined || perDay === undefined) return "暂无详细额度信息";
  return `单笔${formatCardLimit(perTrade)},单日${formatCardLimit(perDay)}`;
}

/** Returns the limits of a bank for the list of all banks. Missing limits and limits of 0 are left out. */
export function bankLimitsText({ perTrade, perDay, perMonth, remit }: Limits & { remit?: boolean }): string {
  if (remit) return "额度不做限制";
  const part = (name: string, yuan = 0) => {
    const tenThousands = Big(yuan).times(0.0001).round(2);
    return tenThousands.gt(0) ? `${name}${doubleText(tenThousands.toNumber())}万` : "";
  };
  return [part("单笔限额", perTrade), part("单日限额", perDay), part("单月限额", perMonth)].join(" ");
}
