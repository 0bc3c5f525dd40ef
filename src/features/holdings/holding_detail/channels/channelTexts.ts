import { type ChannelFundDetailVO, DIRECT_CHANNEL } from "@/api/trade/holdings";
import { isNotEmptyString } from "@/core/text";

/** The `salerName` for agencies that the back-end doesn't name. */
const OTHERS = "其他";

export function isAgency({ salerCode }: ChannelFundDetailVO): boolean {
  return salerCode !== DIRECT_CHANNEL;
}

/** Returns the caption of the amount that is held in a channel. */
export function amountTitle(channel: ChannelFundDetailVO, isOnlyOne: boolean): string {
  const { salerName = "" } = channel;
  if (isOnlyOne && !isAgency(channel)) return "总持仓金额";
  if (salerName === OTHERS) return `${OTHERS}持仓金额`;
  return isAgency(channel) ? `第三方(${salerName})-持仓金额` : `${salerName}-持仓金额`;
}

/** Returns details of the holding in a sales channel, such as its shares. Unknown details are left out. */
export function channelDetails(channel: ChannelFundDetailVO): { label: string; value: string }[] {
  const details = {
    待确认金额: channel.toBeConfirmedAmount,
    持有份额: channel.holdingPortion,
    可用份额: channel.availablePortion,
    持仓成本价: channel.holdingCostPrice,
    基金净值: channel.netWorth,
  };
  return Object.entries(details).flatMap(([label, value]) => (isNotEmptyString(value) ? [{ label, value }] : []));
}
