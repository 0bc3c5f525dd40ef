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
  /** The first estimate of a day that goes on has arrived. */
  onFirstLive: () => void;
}

/** What a fund's net value seems to be at this moment: for the funds that have estimates, and who agrees to see them. */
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

  /** Called with each new record of the fund. */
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

  /** For the user. */
  load(): Promise<void> {
    return this.loader.load();
  }

  /** Keeps the estimates fresh until the page goes. After a failure it waits for the user. */
  follow(): void {
    this.options.life.every(estimateRefreshPeriod(), () => {
      if (this.isLive && !this.hasFailed && isEstimateRefreshTime()) this.loader.renew();
    });
  }

  private get isLive(): boolean {
    return this.isSupported && this.hasConsent && this.latest?.estimatedNavUpdatable === true;
  }
}
