import { makeAutoObservable, observable } from "mobx";
import type { FundListItemVO } from "@/api/market/funds";
import type { NavEstimateVO } from "@/api/user/estimates";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";

interface Estimate {
  nav?: number;
  /** In per cent. */
  change?: number;
}

/** So many codes fit into the address of one request. */
const PORTION = 400;

/** What funds are probably worth at this moment. A new estimate changes what shows it and nothing else. */
export class FundEstimates {
  private readonly latest = observable.map<string, Estimate>({}, { deep: false });
  private isRefreshing = false;

  /** `codes` are those of the funds whose estimates may still change today. */
  constructor(
    private readonly life: Lifetime,
    private codes: string[],
  ) {
    makeAutoObservable<FundEstimates, "latest" | "isRefreshing" | "life" | "codes">(this, {
      latest: false,
      isRefreshing: false,
      life: false,
      codes: false,
    });
  }

  of({ code = "", estimatedNav, estimatedNavChange }: FundListItemVO): Estimate {
    return this.latest.get(code) ?? { nav: estimatedNav, change: estimatedNavChange };
  }

  async refresh(): Promise<void> {
    if (this.isRefreshing) return;
    this.isRefreshing = true;
    const updatable: string[] = [];
    for (let start = 0; start < this.codes.length && !this.life.isOver; start += PORTION) {
      updatable.push(...(await this.refreshPortion(this.codes.slice(start, start + PORTION))));
    }
    this.codes = updatable;
    this.isRefreshing = false;
  }

  /** Gives the codes to ask for the next time: all of them when nothing could be learnt. */
  private async refreshPortion(codes: string[]): Promise<string[]> {
    try {
      const estimates = await UserCenterApi.getNavEstimates(codes.join());
      if (estimates.length === 0) return codes;
      this.take(estimates);
      return estimates.flatMap(({ productCode, estimatedNavUpdatable }) =>
        estimatedNavUpdatable && productCode ? productCode : [],
      );
    } catch (error) {
      debugPrint(`estimates: ${error}`);
      return codes;
    }
  }

  private take(estimates: NavEstimateVO[]): void {
    for (const { productCode = "", estimatedNav = 0, estimatedChange } of estimates) {
      this.latest.set(productCode, estimatedNav > 0 ? { nav: estimatedNav, change: estimatedChange } : NOTHING);
    }
  }
}

const NOTHING: Estimate = { nav: 0, change: 0 };
