import { observable } from "mobx";
import type { FundNavItemVO } from "@/api/market/funds";
import { MarketApi } from "@/api/market/MarketApi";
import { watchListStore } from "@/api/watch_list";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { highestRisk } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader } from "@/ui_kit/state/Loader";
import { entryBatchPurchasePage } from "./batchEntry";

/** The funds that a web page suggests. The user can add the ticked ones to the watch list, and also buy them. */
export class ImportWatchFundsPageState {
  readonly life = new Lifetime();
  readonly navs: Loader<FundNavItemVO[]>;
  /** The codes of the funds that the user has unticked. At first all funds are ticked. */
  private readonly unticked = observable.set<string | undefined>();

  constructor(
    private readonly page: PageHandle,
    { codes }: PageArguments<"ImportWatchFundsPage">,
  ) {
    this.navs = new Loader({
      life: this.life,
      load: () => MarketApi.getFundNavs([...new Set(codes)]),
      onFailed: ({ message }) => debugPrint(`error: ${message}`),
    });
    observed(this);
  }

  start(): void {
    this.navs.load();
  }

  get funds(): FundNavItemVO[] {
    return this.navs.value ?? [];
  }

  isTicked({ code }: FundNavItemVO): boolean {
    return !this.unticked.has(code);
  }

  toggleTick({ code }: FundNavItemVO): void {
    if (!this.unticked.delete(code)) this.unticked.add(code);
  }

  addOnly(): void {
    this.addTickedToWatchList();
  }

  addAndBuy(): void {
    const chosen = this.addTickedToWatchList();
    // The risk check uses the riskiest fund on the page, even if it isn't ticked, because the user has been shown it.
    const riskLevel = highestRisk(this.funds.map((fund) => fund.riskLevel));
    if (chosen.length > 0) entryBatchPurchasePage(this.page, chosen, riskLevel);
  }

  private addTickedToWatchList(): { code: string; name: string }[] {
    const ticked = this.funds.filter((fund) => this.isTicked(fund));
    const chosen = ticked.map(({ code = "", name = "" }) => ({ code, name }));
    for (const fund of chosen) watchListStore.add(fund);
    showToast(chosen.length > 0 ? "添加成功，可在「关注-我的自选」中查看" : "请至少选择一个基金");
    return chosen;
  }
}
