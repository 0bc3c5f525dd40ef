import { when } from "mobx";
import type { NavEstimateLineVO } from "@/api/market/estimates";
import { MarketApi } from "@/api/market/MarketApi";
import { estimateRefreshPeriod } from "@/core/config/PlacementConfigVO";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { Loader } from "@/ui_kit/state/Loader";
import type { ChartPoint } from "../../charts/ChartPoint";
import { agreesToEstimates, agreeToEstimates } from "./estimateConsent";
import { estimatePoints, isEstimateRefreshTime } from "./estimatePoints";

interface EstimateInView {
  reply: NavEstimateLineVO;
  points: ChartPoint[];
}

interface IntradayEstimateOptions {
  life: Lifetime;
  code: string;
  /** Called once, as soon as there are estimates that will still be updated today. */
  onFirstLive: () => void;
}

/** Today's estimated net values of a fund, if it has any and the user agrees to see them. */
export class IntradayEstimate {
  isSupported = false;
  hasConsent = false;
  private readonly loader: Loader<EstimateInView>;

  constructor(private readonly options: IntradayEstimateOptions) {
    const { life, code, onFirstLive } = options;
    this.loader = new Loader({
      life,
      async load() {
        const reply = await MarketApi.getNavEstimateLine(code);
        return { reply, points: estimatePoints(reply) };
      },
      onFailed: ({ message }) => debugPrint(`绘图3 error: ${message}`),
    });
    observed(this);
    life.add(when(() => this.isLive, onFirstLive));
  }

  get latest(): NavEstimateLineVO | undefined {
    return this.loader.value?.reply;
  }

  get points(): ChartPoint[] {
    return this.loader.value?.points ?? [];
  }

  get isAnswered(): boolean {
    return this.loader.status !== "loading";
  }

  get hasFailed(): boolean {
    return this.loader.error !== undefined;
  }

  get isRising(): boolean {
    return (this.latest?.estimatedChange ?? 0) >= 0;
  }

  /** Called when the fund's record has loaded. `isSupported` says whether the fund has estimates. */
  show(isSupported: boolean): void {
    this.isSupported = isSupported;
    this.hasConsent = agreesToEstimates();
    if (isSupported && this.hasConsent) this.loader.renew();
  }

  agree(): void {
    agreeToEstimates();
    this.hasConsent = true;
    this.load();
  }

  /** Loads the estimates at the user's request. */
  load(): Promise<void> {
    return this.loader.load();
  }

  /** Reloads the estimates while the exchanges are open. Pauses after a failure until a retry has succeeded. */
  follow(): void {
    this.options.life.every(estimateRefreshPeriod(), () => {
      if (this.isLive && !this.hasFailed && isEstimateRefreshTime()) this.loader.renew();
    });
  }

  private get isLive(): boolean {
    return this.isSupported && this.hasConsent && this.latest?.estimatedNavUpdatable === true;
  }
}
