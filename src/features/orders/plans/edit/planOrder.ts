import type { AipChangeResultVO, AipDetailVO, PlanOrder } from "@/api/trade/plans";
import { BuyChannel, type ConfirmPaymentVO, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Big } from "@/core/decimal";
import { TradeChange } from "@/core/events";
import { feeSummary, type OrderHistory, orderNamed, payChannelName, type TradeOrder } from "@/features/trade";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { type Cycle, cycleText, cycleValue } from "./planCycle";

/** A complete plan, ready to be submitted. */
export interface NewPlan {
  fund: { code: string; name: string };
  /** The existing plan that the order changes. `undefined` for a new plan. */
  former: AipDetailVO | undefined;
  amount: Big;
  payment: UserPaymentVO;
  estimate: ConfirmPaymentVO | undefined;
  cycle: Cycle;
  firstInvestDate: string | undefined;
  planName: string;
}

const planHistory: OrderHistory = {
  advice: "请先查看“我的定投”，确认未生效后再提交，以免重复扣款。",
  title: "查看我的定投",
  open: () => pushPage("AIPManagerPage", { initialTab: 1 }),
  // Returns all running and paused plans of the fund, because the list doesn't say when a plan was made.
  async read([fund]) {
    const plans = await TradeApi.getAipList(fund?.code ?? "");
    const lines = plans.map(({ aipContent = "--", status = "--" }) => `${aipContent}，${status}`);
    return lines.length > 0 ? `该基金现有的定投：\n${lines.join("\n\n")}` : "";
  },
};

export function orderOf(plan: NewPlan): TradeOrder<AipChangeResultVO> {
  const { fund, former } = plan;
  return {
    actionCode: "setFundAIP",
    title: "定投",
    summary: summaryOf(plan),
    // Only a new plan needs an identity, because sending the same change twice does no harm.
    identity: former ? undefined : { funds: [fund] },
    submit({ serialNumber: readappno, ...confirmation }) {
      const order = { ...requestOf(plan), ...confirmation, readappno };
      return former ? TradeApi.modifyAip(former, order) : TradeApi.addAip(order);
    },
    ordersIn: ({ applicationNo }) => orderNamed(applicationNo),
    change: former ? TradeChange.planChanged : TradeChange.planAdded,
    history: former ? { ...planHistory, advice: "是否已修改，请查看“我的定投”。" } : planHistory,
  };
}

function summaryOf({ fund, former, amount, payment, estimate, cycle }: NewPlan): Record<string, string> {
  const isFromCash = payment.buyChannel === BuyChannel.cashAccount;
  return {
    定投: `${fund.name} ${fund.code}`,
    交易金额: `${TextFormat.thousands(amount.toNumber())}元`,
    预计买入费用: feeSummary(estimate),
    定投周期: cycleText(cycle),
    ...(!former && { 到账方式: `${isFromCash ? "泉钱袋-" : ""}${payChannelName(payment)}` }),
  };
}

function requestOf(plan: NewPlan): Omit<PlanOrder, "readappno" | "tradePasswd"> {
  const { fund, amount, payment, estimate, cycle, firstInvestDate, planName } = plan;
  return {
    code: fund.code,
    amount: amount.toNumber(),
    payment,
    planName,
    investCycle: cycle.kind,
    investCycleValue: cycleValue(cycle),
    firstInvestDate,
    wuzoDeductAmount: estimate?.wuzoDeductAmount,
  };
}
