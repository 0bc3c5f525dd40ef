import { RedeemWay, type RollFundDetailVO } from "@/api/trade/holdings";
import { TradeApi } from "@/api/trade/TradeApi";
import { isRefusal } from "@/features/trade";
import { showTradeVerification } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";

type Way = (typeof RedeemWay)[keyof typeof RedeemWay];

/** Has the user confirm what becomes of shares at the end of their period. True when that may have changed. */
export async function changeMaturity(lot: RollFundDetailVO, fundCode: string, way: Way): Promise<boolean> {
  const submit = async (password: string) => {
    if (way === RedeemWay.redeem) await TradeApi.rollFundBookRedeem(lot, fundCode, password);
    else await TradeApi.rollFundBookRevoke(lot, password);
    return true;
  };
  try {
    const hasChanged = await showTradeVerification({
      actionCode: "rollFund",
      title: "更改到期赎回方式",
      allowBiometric: false,
      validate: submit,
    });
    if (hasChanged) showToast("修改成功");
    return hasChanged === true;
  } catch (error) {
    if (isRefusal(error)) {
      showFailure(error);
      return false;
    }
    showToast("网络异常,请稍后重试");
    return true;
  }
}
