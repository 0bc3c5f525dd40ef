import { formerCashFundCode } from "@/core/config/cashFunds";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { openCashUpgrade } from "@/web/webPages";
import { sellOrConvert } from "../sell_convert/sellEntry";

export interface FundToBuy {
  code: string;
  name: string;
}

interface CashUpgradeOptions {
  wanted: FundToBuy | undefined;
  canConvert: boolean;
  /** Called before another page opens, to close the sheet with the payment methods. */
  onLeave: () => void;
}

/**
 * Tells the user that the cash account (泉钱袋) can't pay, because its old fund was replaced by a new one. Offers to
 * upgrade the account and, with `canConvert`, to convert the old fund into `wanted`.
 */
export function showCashUpgradeDialog({ wanted, canConvert, onLeave }: CashUpgradeOptions): void {
  const leadingAway = (open: () => void) => () => {
    onLeave();
    open();
  };
  showAlertDialog(
    "为了提供更好的持有体验，泉钱袋的底层基金已从禾润货币A切换成禾润货币E，您可以点击【去升级】，升级成功前泉钱袋暂时无法购买基金；或者点击【去转换】，可立即用禾润货币A转入您现在想购买的目标基金。",
    {
      leftText: canConvert ? "去转换" : "取消",
      rightText: "去升级",
      onLeft: canConvert ? leadingAway(() => convertInto(wanted)) : undefined,
      onRight: leadingAway(upgrade),
    },
  );
}

/** Opens the web page for the upgrade. Then makes the open pages reload their payment methods. */
async function upgrade(): Promise<void> {
  await openCashUpgrade();
  eventBus.fire(new BankCardChangedEvent());
}

function convertInto(wanted: FundToBuy | undefined): void {
  sellOrConvert({
    code: formerCashFundCode,
    name: "岚石禾润货币A",
    redeemable: true,
    convertible: true,
    riskLevel: 0,
    targetCode: wanted?.code,
    targetName: wanted?.name,
  });
}
