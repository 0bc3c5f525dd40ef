import { type AipChangeResultVO, type AipDetailVO, PlanChange } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChange } from "@/core/events";
import { orderNamed, type TradeOrder } from "@/features/trade";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { isOwnerCareful } from "../planOwner";

/** Returns the order that pauses, resumes or ends a plan. Users of the lowest risk type end it without a password. */
export function statusChange(plan: AipDetailVO, change: PlanChange): TradeOrder<AipChangeResultVO> {
  const needsPassword = change !== PlanChange.end || !isOwnerCareful();
  return {
    actionCode: "modifyAIPState",
    title: "修改",
    needsPassword,
    submit: ({ tradePasswd }) =>
      needsPassword ? TradeApi.modifyAipStatus(plan, change, tradePasswd) : TradeApi.modifyStatus(plan),
    ordersIn: ({ protocolNo }) => orderNamed(protocolNo),
    change: TradeChange.planChanged,
    takesSmsCode: false,
  };
}

/** Asks whether the user really wants to pause or end a plan, because buying at low prices may pay off later. */
export function confirmStop(change: typeof PlanChange.pause | typeof PlanChange.end, onConfirm: () => void): void {
  const action = change === PlanChange.end ? "终止" : "暂停";
  showAlertDialog(
    `确定${action}定投计划吗？定投是时间段投资,而不是时点投资,市场下跌可能使定投成本更低,未来获利空间可能更大`,
    { leftText: "取消", rightText: `确认${action}`, onRight: onConfirm },
  );
}
