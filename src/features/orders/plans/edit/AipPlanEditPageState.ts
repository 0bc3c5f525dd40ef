import { reaction } from "mobx";
import type { AipDetailVO } from "@/api/trade/plans";
import { BuyChannel, type FeeQuestion, type PurchaseApplyVO, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { doubleText } from "@/core/text";
import { currentTime, isoDay } from "@/core/time";
import { InvestmentForm, payerKey, type Seen, showPayChannelSheet, submitOrder } from "@/features/trade";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { showAipPlanNameDialog } from "./AipPlanNameDialog";
import { PlanSchedule } from "./PlanSchedule";
import { obstacleToPlan } from "./planChecks";
import { cycleOf, cycleText, showAipCyclePicker, weeklyFrom } from "./planCycle";
import { type NewPlan, orderOf } from "./planOrder";
import { finishPlan } from "./planOutcome";
import { defaultPlanPayment, paymentOf } from "./planPayments";

const WITHOUT_ITS_CARD = "原支付方式已不可用，无法修改。您可以终止该计划后重新定投";

/** The form of a new plan or of an existing one, with its amount, payment method, cycle and name. */
export class AipPlanEditPageState {
  readonly life = new Lifetime();
  readonly form: InvestmentForm;
  readonly schedule: PlanSchedule;
  planName: string;
  /** The plan to change, as it was last loaded. Empty for a new plan. */
  private loadedPlan: AipDetailVO = {};

  constructor(
    private readonly page: PageHandle,
    readonly args: PageArguments<"AipPlanEditPage">,
  ) {
    const { life } = this;
    const { code, plan, accepted } = args;
    this.planName = plan ? nameOf(plan) : `定投计划${isoDay(new Date(currentTime())).replaceAll("-", "")}`;
    this.schedule = new PlanSchedule(life, code);
    this.form = new InvestmentForm({
      life,
      page,
      code,
      accepted,
      load: () => this.readTerms(),
      defaultPayment: defaultPlanPayment,
      feeQuestion: () => this.feeQuestion,
    });
    observed(this);
  }

  start(): void {
    const { life, form, args } = this;
    if (args.plan) this.takeOver(args.plan);
    life.add(
      reaction(
        () => form.terms !== undefined && form.hasAmount && !args.plan && !this.payment,
        (isMissing) => isMissing && showToast("支付方式为空,计算费率异常, 请稍后重试!"),
      ),
    );
    life.add(
      reaction(
        () => form.terms?.latestInvestDate,
        (date) => this.proposeCycle(date),
      ),
    );
    form.start();
  }

  get payment(): UserPaymentVO | undefined {
    const { payments, payment } = this.form;
    const { plan } = this.args;
    return plan ? paymentOf(plan, payments) : payment;
  }

  /** Why the plan can't be submitted, or `undefined`. Errors in the amount are only found after a pause in typing. */
  get obstacle(): string | undefined {
    const { terms, isSettled, hasAmount, yuan } = this.form;
    if (terms && this.args.plan && !this.payment) return WITHOUT_ITS_CARD;
    const amount = hasAmount ? yuan : undefined;
    const draft = { amount, payment: this.payment, hasCycle: this.schedule.cycle !== undefined };
    return terms && isSettled ? obstacleToPlan(draft, terms) : undefined;
  }

  get canConfirm(): boolean {
    return this.newPlan !== undefined && this.form.consent.isGiven;
  }

  get seen(): Seen | undefined {
    const { form, newPlan, canConfirm } = this;
    if (!newPlan || !canConfirm) return undefined;
    const { payment, cycle, firstInvestDate, planName } = newPlan;
    return { ...form.seen, payment: payerKey(payment), cycle: cycleText(cycle), firstInvestDate, planName };
  }

  choosePayment(): void {
    const { form, args, payment } = this;
    if (args.plan) showToast("修改定投计划暂时不支持修改支付方式");
    else if (form.terms) {
      form.finishTyping();
      showPayChannelSheet({
        channels: form.payments,
        current: payment,
        amount: form.yuan,
        checksCashBalance: false,
        offersRemittance: false,
        fund: { code: args.code, name: args.name },
        canConvert: false,
        onChosen(chosen) {
          form.pick(chosen);
          form.settle();
        },
      });
    }
  }

  chooseCycle(): void {
    showAipCyclePicker((cycle) => {
      this.schedule.choose(cycle);
      this.form.settle();
    });
  }

  editName(): void {
    showAipPlanNameDialog((name) => this.rename(name));
  }

  /** Submits the plan as it is after the checks. Later changes in the form don't affect the order. */
  async confirm(): Promise<void> {
    const { form } = this;
    if (!(await form.checkOrder(this))) return;
    const { newPlan } = this;
    if (!newPlan) return;
    const result = await submitOrder(orderOf(newPlan), () => form.checkAgain());
    if (result) finishPlan(newPlan, result, this.page);
  }

  /** The plan to submit. `undefined` while something is missing, such as the date of the first debit. */
  private get newPlan(): NewPlan | undefined {
    const { form, schedule, payment, planName, args } = this;
    const { cycle, firstDebit } = schedule;
    if (!form.yuan.gt(0) || this.obstacle || !payment || !cycle || !firstDebit) return undefined;
    return {
      fund: { code: args.code, name: args.name },
      former: args.plan,
      amount: form.yuan,
      payment,
      estimate: form.fee.estimate,
      cycle,
      firstInvestDate: firstDebit.firstDeductDate,
      planName,
    };
  }

  private get feeQuestion(): FeeQuestion | undefined {
    const { form, payment, args } = this;
    const { terms } = form;
    if (!terms || !payment || !form.hasAmount) return undefined;
    return {
      fundCode: args.code,
      payment,
      bizFlag: payment.buyChannel === BuyChannel.bankCard ? "22" : "36",
      wuzoBalance: terms.wuzoPayment?.wuzoAvailableBalance,
      useWuzoDiscount: false,
      orderAmount: form.yuan.toNumber(),
      oneClickBuy: false,
    };
  }

  private rename(name: string): void {
    this.planName = name;
  }

  private async readTerms(): Promise<PurchaseApplyVO> {
    const { code, name, plan } = this.args;
    const [terms, currentPlan] = await Promise.all([
      TradeApi.applyAip(code, name),
      plan && TradeApi.getAipDetail(code, plan.protocolNo ?? "", plan.tradeType),
    ]);
    if (currentPlan) this.takeOver(currentPlan);
    await this.schedule.renew();
    return terms;
  }

  /** Shows the plan's values in the form, also those changed on another phone. Keeps what the user has changed here. */
  private takeOver(plan: AipDetailVO): void {
    const { loadedPlan: before, form, schedule } = this;
    this.loadedPlan = plan;
    const isOutdated = <T>(read: (from: AipDetailVO) => T, shown: T) =>
      isSame(read(before), shown) && !isSame(read(plan), shown);
    const cycle = cycleOf(plan);
    if (cycle && isOutdated(cycleOf, schedule.cycle)) schedule.choose(cycle);
    if (isOutdated(nameOf, this.planName)) this.rename(nameOf(plan));
    if (isOutdated(amountOf, form.amount.text)) {
      form.amount.setText(amountOf(plan));
      form.settle();
    }
  }

  /** Sets the cycle of a new plan to weekly, on the weekday of `date`, unless the user has already chosen a cycle. */
  private proposeCycle(date: string | undefined): void {
    const proposed = weeklyFrom(date);
    if (proposed && !this.args.plan && !this.schedule.cycle) this.schedule.choose(proposed);
  }
}

function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

/** Returns the plan's name, or 定投计划 if it has none. */
function nameOf({ planName }: AipDetailVO): string {
  return planName || "定投计划";
}

function amountOf({ applyMoney }: AipDetailVO): string {
  return applyMoney ? doubleText(applyMoney) : "";
}
