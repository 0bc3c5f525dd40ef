import type { ConvertTradeApplyVO, RedeemTradeApplyVO } from "@/api/trade/redemption";
import type { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { formatNumber } from "@/ui_kit/format/numbers";

interface Shares {
  isEmpty: boolean;
  shares: Big;
  usable: Big;
}

type Limits = Pick<RedeemTradeApplyVO, "minSharePerSell" | "minReservedShare">;

/**
 * Returns why this number of shares can't be sold. `quickLimit` is only set for a quick withdrawal (快速取现): the most
 * yuan for one day. It also limits the number of shares, because only money-market funds offer quick withdrawals, and
 * their shares are worth one yuan each.
 */
export function obstacleToSale(entry: Shares, limits: Limits, quickLimit: number | undefined): string | undefined {
  const { minSharePerSell: least = 0, minReservedShare: rest = 0 } = limits;
  switch (entry.isEmpty ? undefined : brokenLimit(entry, limits)) {
    case "most":
      return `最多可卖出${formatNumber(entry.usable, "#,##0.00")}份`;
    case "least":
      return `卖出份额低于最低卖出份额${doubleText(least)}份`;
    case "rest":
      return `卖出后您的剩余份额低于${doubleText(rest)}份，请全部卖出或保留${doubleText(rest)}份以上`;
  }
  if (quickLimit === undefined || entry.shares.lte(quickLimit)) return undefined;
  return `单日最多可快速取现${formatNumber(quickLimit, "#,##0.00")}元`;
}

export function obstacleToConversion(
  entry: Shares,
  limits: Pick<ConvertTradeApplyVO, keyof Limits>,
  hasTarget: boolean,
): string | undefined {
  const { minSharePerSell: least = 0, minReservedShare: rest = 0 } = limits;
  switch (brokenLimit(entry, limits)) {
    case "most":
      return `最多可转换${entry.usable.toFixed(2)}份`;
    case "least":
      return `转换份额低于最低转换份额${least.toFixed(2)}份`;
    case "rest":
      return `转出后您的剩余份额低于最低持有限额，请全部转出或保留至少${doubleText(rest)}份`;
  }
  return hasTarget ? undefined : "请选择转入基金";
}

/** Returns the limit that the number of shares breaks. All shares together can be sold, however few they are. */
function brokenLimit({ shares, usable }: Shares, limits: Limits): "most" | "least" | "rest" | undefined {
  const { minSharePerSell = 0, minReservedShare = 0 } = limits;
  if (shares.gt(usable)) return "most";
  if (shares.eq(usable)) return undefined;
  if (shares.lt(minSharePerSell)) return "least";
  return usable.minus(shares).lt(minReservedShare) ? "rest" : undefined;
}
