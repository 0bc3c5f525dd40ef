import type { FundChannelVO } from "@/api/trade/redemption";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { openGoalPlan } from "@/web/webPages";

export class ShareSelectionPageState {
  selected: FundChannelVO | undefined = undefined;

  constructor(private readonly args: PageArguments<"ShareSelectionPage">) {
    observed(this);
  }

  get holdings(): FundChannelVO[] {
    return this.args.applyData.redeemTradeApplyVO?.fundChannels ?? [];
  }

  onChannelTap(holding: FundChannelVO): void {
    if (holding === this.selected) this.selected = undefined;
    else if (isUsable(holding)) this.selected = holding;
    else this.tellWhyNot(holding);
  }

  confirm(): void {
    const { args, selected: holding } = this;
    if (holding) pushReplacementPage("SellConvertPage", { ...args, holding });
  }

  private tellWhyNot({ smartAip }: FundChannelVO): void {
    if (!smartAip) showToast("该份额不可赎回,请联系客服咨询。");
    else if (smartAip.smartAipIsNotStop) this.openPlan(smartAip.protocolNo);
    else showToast("可用份额为0,此份额不可转换/赎回!");
  }

  /** Opens the savings goal to which a holding belongs. The holding can't be sold until the user ends the goal. */
  private openPlan(protocolNo = ""): void {
    const { code = "" } = this.args.applyData.redeemTradeApplyVO ?? {};
    openGoalPlan(code, protocolNo);
  }
}

export function isUsable({ usableShare = 0 }: FundChannelVO): boolean {
  return usableShare > 0;
}
