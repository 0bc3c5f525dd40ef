import type { FirstDeductionDateVO } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { currentTime, dayInChina } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { Loader } from "@/ui_kit/state/Loader";
import { type Cycle, cycleValue } from "./planCycle";

/** A cycle, and the date of the first debit of a plan with this cycle. */
interface CycleStart {
  cycle: Cycle;
  firstDebit: FirstDeductionDateVO;
}

/** The cycle that the user has chosen for a plan, and the date of the first debit, which the back-end calculates. */
export class PlanSchedule {
  cycle: Cycle | undefined = undefined;
  private readonly loader: Loader<CycleStart>;

  constructor(
    life: Lifetime,
    private readonly code: string,
  ) {
    // `cycle` isn't `undefined` here, because `choose` sets it before the first request.
    const load = () => this.loadStart(this.cycle as Cycle);
    this.loader = new Loader({ life, key: () => this.cycle, load, onFailed: showFailure });
    observed(this);
  }

  /** The date of the plan's first debit. `undefined` until the date for the current cycle is loaded. */
  get firstDebit(): FirstDeductionDateVO | undefined {
    const { value } = this.loader;
    return value?.cycle === this.cycle ? value?.firstDebit : undefined;
  }

  get hasFailed(): boolean {
    return this.loader.status === "failed";
  }

  choose(cycle: Cycle): void {
    this.cycle = cycle;
    this.reload();
  }

  reload(): void {
    this.loader.load();
  }

  /** Loads the first debit again if it was loaded on an earlier day. */
  async renew(): Promise<void> {
    const { cycle, firstDebit, loader } = this;
    const now = currentTime();
    if (!cycle || !firstDebit || dayInChina(loader.loadedAt) === dayInChina(now)) return;
    const renewed = await this.loadStart(cycle);
    // Ignores the new date if the user has chosen another cycle meanwhile.
    if (cycle === this.cycle) loader.take(renewed, now);
  }

  private async loadStart(cycle: Cycle): Promise<CycleStart> {
    const firstDebit = await TradeApi.getFirstDeductionDate(this.code, cycle.kind, cycleValue(cycle));
    return { cycle, firstDebit };
  }
}
