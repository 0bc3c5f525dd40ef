import type { FundProfitRecordsVO, ProfitPeriod } from "@/api/trade/profits";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";

export const profitPeriods: { label: string; type: ProfitPeriod }[] = [
  { label: "今年来收益", type: "ytd" },
  { label: "近一周收益", type: "1w" },
  { label: "近一月收益", type: "1m" },
  { label: "近三月收益", type: "3m" },
  { label: "近一年收益", type: "1y" },
];

interface PeriodRecords extends FundProfitRecordsVO {
  period: ProfitPeriod;
}

/** The daily profits of a held fund. Each period is loaded once, and again after a long absence. */
export class FundProfitDetailPageState implements PageState {
  readonly life = new Lifetime();
  private readonly loaded = new Map<ProfitPeriod, PeriodRecords>();
  private readonly loader: Loader<PeriodRecords>;
  period: ProfitPeriod = "ytd";

  constructor(private readonly code: string) {
    this.loader = new Loader({
      life: this.life,
      key: () => this.period,
      load: () => this.loadPeriod(this.period),
      onFailed: showFailure,
    });
    observed(this);
  }

  start(): void {
    onReturn(this.life, (wasLongAway) => wasLongAway && this.renew());
    this.load();
  }

  load(): Promise<void> {
    return this.loader.load();
  }

  /** Called after a long absence. Discards the records of all periods, because each may have a new day by then. */
  private renew(): void {
    this.loaded.clear();
    this.loader.renew();
  }

  choose({ type, label }: (typeof profitPeriods)[number]): void {
    this.period = type;
    this.load();
    Analytics.onEvent("ProfitDetailChangeProfitClick", { title: label });
  }

  get periodLabel(): string {
    return profitPeriods.find(({ type }) => type === this.period)?.label ?? "";
  }

  /** The records of the selected period. Until they are loaded, those of the previously selected period stay. */
  get records(): PeriodRecords | undefined {
    return this.loader.value;
  }

  /** The profit over the selected period. `undefined` until it is loaded. */
  get total(): string | undefined {
    const { records, period } = this;
    return records?.period === period ? records.latestProfit : undefined;
  }

  get isAnswered(): boolean {
    return this.loader.status !== "loading";
  }

  /** Whether the selected period couldn't be loaded. */
  get hasFailed(): boolean {
    return this.loader.status === "failed";
  }

  private async loadPeriod(period: ProfitPeriod): Promise<PeriodRecords> {
    const known = this.loaded.get(period);
    if (known) return known;
    const records = { ...(await TradeApi.getFundProfitRecords(this.code, period)), period };
    this.loaded.set(period, records);
    return records;
  }
}
