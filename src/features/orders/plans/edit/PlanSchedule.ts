import type { FirstDeductionDateVO } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { dayInChina, presentTime } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { Loader } from "@/ui_kit/state/Loader";
import { type Cycle, cycleValue } from "./planCycle";

/** When a plan debits. Each cycle begins on a day that the back-end names; that of the last one is forgotten. */
export class PlanSchedule {
  cycle: Cycle | undefined = undefined;
  private firstDebitLoader: Loader<FirstDeductionDateVO> | undefined = undefined;

  constructor(
    private readonly life: Lifetime,
    private readonly code: string,
  ) {
    observed(this);
  }

  get firstDebit(): FirstDeductionDateVO | undefined {
    return this.firstDebitLoader?.value;
  }

  get hasFailed(): boolean {
    return this.firstDebitLoader?.status === "failed";
  }

  choose(cycle: Cycle): void {
    this.cycle = cycle;
    const loader: Loader<FirstDeductionDateVO> = new Loader({
      life: this.life,
      load: () => TradeApi.getFirstDeductionDate(this.code, cycle.kind, cycleValue(cycle)),
      onFailed: (error) => loader === this.firstDebitLoader && showFailure(error),
    });
    this.firstDebitLoader = loader;
    loader.load();
  }

  /** Another day has another first debit. */
  isOfToday(): boolean {
    return dayInChina(this.firstDebitLoader?.loadedAt ?? 0) === dayInChina(presentTime());
  }

  askAgain(): void {
    if (this.cycle) this.choose(this.cycle);
  }
}
