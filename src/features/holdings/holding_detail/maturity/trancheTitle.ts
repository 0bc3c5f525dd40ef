import { RedeemWay, type RollFundDetailVO } from "@/api/trade/holdings";
import { parseDecimal } from "@/core/decimal";

/** Returns the title of a tranche, which says when its period ends and how many shares it has. */
export function trancheTitle({
  rollPeriodDays,
  openDate,
  availableShare,
  freezeShare,
  redeemWay,
}: RollFundDetailVO): string {
  // Shares with a booked sale don't count as available. Their number is in `freezeShare`.
  const isBooked = redeemWay === RedeemWay.redeem && parseDecimal(availableShare)?.eq(0);
  const shares = `(${(isBooked ? freezeShare : availableShare) ?? "--"}份)`;
  if (rollPeriodDays === undefined) return `确认中${shares}`;
  if (rollPeriodDays === 0) return `${openDate} 15:00前可卖出${shares}`;
  return `预计${rollPeriodDays}天后到期${shares}`;
}
