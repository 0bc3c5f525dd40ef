import { RedeemWay, type RollFundDetailVO } from "@/api/trade/holdings";
import { TradeApi } from "@/api/trade/TradeApi";
import { showTradeVerification } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import type { Renewal } from "@/ui_kit/state/Loader";

type Way = (typeof RedeemWay)[keyof typeof RedeemWay];

/**
 * Changes what happens to shares at the end of their period. Asks for the trade password, and completes with the
 * options for reloading the holding, or with `undefined` if the user cancels.
 */
export async function changeMaturity(
  tranche: RollFundDetailVO,
  fundCode: string,
  way: Way,
): Promise<Renewal | undefined> {
  const outcome = await showTradeVerification({
    actionCode: "rollFund",
    title: "更改到期赎回方式",
    allowBiometric: false,
    async validate(password) {
      if (way === RedeemWay.redeem) await TradeApi.rollFundBookRedeem(tranche, fundCode, password);
      else await TradeApi.rollFundBookRevoke(tranche, password);
      return true;
    },
  });
  if (outcome?.kind === "done") showToast("修改成功");
  return outcome && { isChanged: outcome.kind !== "refused" };
}
