import { observable } from "mobx";
import type { NavEstimateVO } from "@/api/user/estimates";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { transferData } from "@/core/store/preferences";
import { isoDay } from "@/core/time";
import { portionsOf } from "./portionsOf";

interface Estimate {
  nav?: number;
  /** In percent. The estimated change since the last net value. */
  change?: number;
}

/** A fund in a list, with the estimate that came with the list. `FundEstimates` may have a newer one. */
export interface FundWithEstimate {
  code?: string;
  estimatedNav?: number;
  estimatedNavChange?: number;
}

const DAY = "qlo_baseConfig_watch_estimatedData";

/** The estimated net values (估值) of funds. A new estimate re-renders only the cells that show it. */
export class FundEstimates {
  /** The day of the latest estimates, such as "03-18". */
  day: string = transferData.read(DAY, "--");
  private readonly latest = observable.map<string, Estimate>({}, { deep: false });
  private requested: string[] | undefined = undefined;

  /** `codes` are the funds whose estimates the first refresh loads. Later refreshes skip those that are final. */
  constructor(
    private readonly life: Lifetime,
    private codes: string[] = [],
  ) {
    observed(this);
  }

  of({ code = "", estimatedNav, estimatedNavChange }: FundWithEstimate): Estimate {
    return this.latest.get(code) ?? { nav: estimatedNav, change: estimatedNavChange };
  }

  /** Loads the estimates of these funds now, and at each refresh until they are final. */
  follow(codes: string[]): Promise<void> {
    this.codes = codes;
    return this.refresh();
  }

  async refresh(): Promise<void> {
    const { codes } = this;
    if (this.requested === codes) return;
    this.requested = codes;
    let updatable: string[] = [];
    try {
      for (const portion of portionsOf(codes)) {
        if (this.codes !== codes || this.life.isOver) return;
        updatable.push(...(await this.refreshPortion(portion)));
      }
    } catch {
      // The user has closed a captcha. The next refresh would open it again.
      updatable = [];
    }
    if (this.codes !== codes) return;
    this.codes = updatable;
    this.requested = undefined;
  }

  /**
   * Loads the estimates of these funds. Completes with the codes to load again at the next refresh: those of estimates
   * that may still change, or all codes if no estimates came.
   */
  private async refreshPortion(codes: string[]): Promise<string[]> {
    try {
      const estimates = await UserCenterApi.getNavEstimates(codes.join());
      if (estimates.length === 0) return codes;
      this.take(estimates);
      return estimates.flatMap(({ productCode, estimatedNavUpdatable }) =>
        estimatedNavUpdatable && productCode ? productCode : [],
      );
    } catch (error) {
      if (needsCaptcha(error)) throw error;
      debugPrint(`estimates: ${error}`);
      return codes;
    }
  }

  private take(estimates: NavEstimateVO[]): void {
    for (const { productCode = "", estimatedNav = 0, estimatedChange } of estimates) {
      const [nav, change] = estimatedNav > 0 ? [estimatedNav, estimatedChange] : [0, 0];
      const known = this.latest.get(productCode);
      // Storing an equal estimate would re-render its cells for nothing.
      if (nav !== known?.nav || change !== known.change) this.latest.set(productCode, { nav, change });
    }
    const time = estimates.findLast(({ estimatedNavDate = 0 }) => estimatedNavDate > 0)?.estimatedNavDate;
    if (time) this.day = isoDay(new Date(time)).slice("2026-".length);
    transferData.write(DAY, this.day);
  }
}
