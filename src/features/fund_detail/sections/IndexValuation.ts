import { MarketApi } from "@/api/market/MarketApi";
import type { IndexValuePointVO, IndexValueVO } from "@/api/market/netValues";
import { valuedFundCodes } from "@/core/config/specialFunds";
import type { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { Loader } from "@/ui_kit/state/Loader";

/** How expensive the stocks in a fund's index are. Only a few funds have this figure. Failures are only logged. */
export class IndexValuation {
  private readonly loader: Loader<IndexValueVO>;

  constructor(
    private readonly code: string,
    life: Lifetime,
  ) {
    this.loader = new Loader({
      life,
      load: () => MarketApi.getIndexValue(code),
      onFailed: (error) => debugPrint(`获取指数PE异常原因：${error.message}`),
    });
    observed(this);
  }

  async load(): Promise<void> {
    if (this.hasIndex) await this.loader.renew();
  }

  /** Whether to show the card: while the valuation is loading, and afterwards if the fund has one. */
  get isShown(): boolean {
    return this.hasIndex && (this.loader.status === "loading" || this.point !== undefined);
  }

  get point(): IndexValuePointVO | undefined {
    const [point] = this.loader.value?.indexValueList ?? [];
    const percentile = point?.perPercent ?? -1;
    return percentile >= 0 && percentile <= 1 ? point : undefined;
  }

  private get hasIndex(): boolean {
    return valuedFundCodes.includes(this.code);
  }
}
