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
      load: () => this.read(cycle),
      onFailed: (error) => loader === this.firstDebitLoader && showFailure(error),
    });
    this.firstDebitLoader = loader;
    loader.load();
  }

  /** Another day may have another first debit. */
  async renew(): Promise<void> {
    const { cycle, firstDebitLoader: loader } = this;
    const now = presentTime();
    if (!cycle || !loader?.value || dayInChina(loader.loadedAt) === dayInChina(now)) return;
    loader.take(await this.read(cycle), now);
  }

  askAgain(): void {
    if (this.cycle) this.choose(this.cycle);
  }

  private read(cycle: Cycle): Promise<FirstDeductionDateVO> {
    return TradeApi.getFirstDeductionDate(this.code, cycle.kind, cycleValue(cycle));
  }
}
