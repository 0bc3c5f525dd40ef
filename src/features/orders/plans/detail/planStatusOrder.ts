import { type AipChangeResultVO, type AipDetailVO, PlanChange } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import type { TradeOrder } from "@/features/trade";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";

/** A plan's pause, its resumption or its end, which the trade password confirms. */
export function statusOrder(plan: AipDetailVO, change: PlanChange): TradeOrder<AipChangeResultVO> {
  return {
    actionCode: "modifyAIPState",
    title: "修改",
    content: { protocolNo: plan.protocolNo, change },
    submit: ({ tradePasswd }) => TradeApi.modifyAipStatus(plan, change, tradePasswd),
    takesSmsCode: false,
  };
}

/** Investing for a long time pays best when prices are low: who stops is asked whether he means it. */
export function confirmStop(change: typeof PlanChange.pause | typeof PlanChange.end, onConfirm: () => void): void {
  const action = change === PlanChange.end ? "终止" : "暂停";
  showAlertDialog(
    `确定${action}定投计划吗？定投是时间段投资,而不是时点投资,市场下跌可能使定投成本更低,未来获利空间可能更大`,
    { leftText: "取消", rightText: `确认${action}`, onRight: onConfirm },
  );
}
