import { compareStructural, reaction } from "mobx";
import type { FundNavItemVO } from "@/api/market/funds";
import { MarketApi } from "@/api/market/MarketApi";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { estimateRefreshPeriod } from "@/core/config/PlacementConfigVO";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { readHideRealtimeNav, readProfitDate } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { onReturn } from "@/ui_kit/state/onReturn";
import { FundEstimates } from "../FundEstimates";
import { type FavoriteFundsSortType, orderOf, sortByMovement } from "../fundSorting";
import { portionsOf } from "../portionsOf";
import { unwatch } from "../unwatch";

/** A fund of the user's, with its figures as soon as they are there. */
export type WatchedFund = Partial<FundNavItemVO>;

/** Of all funds that were asked for; some have none. */
type FiguresByCode = Map<string, FundNavItemVO | undefined>;

export class WatchListPageState implements PageState {
  readonly life = new Lifetime();
  private readonly figures: Loader<FiguresByCode>;
  readonly estimates = new FundEstimates(this.life);
  showsEstimates = !readHideRealtimeNav();
  sort: FavoriteFundsSortType = "none";
  /** They keep their places while their estimates change. */
  shownFunds: WatchedFund[] = [];

  constructor() {
    this.figures = new Loader({
      life: this.life,
      load: () => figuresOf(this.codes),
      onFailed: (error) => toastFailure(error, "请求网络失败，请稍后重试"),
    });
    observed(this);
  }

  start(): void {
    const { life, estimates } = this;
    const now = { fireImmediately: true };
    life.add(
      reaction(
        () => watchListStore.list,
        () => this.followList(),
        now,
      ),
    );
    life.add(
      reaction(
        () => this.estimatedCodes,
        (codes) => estimates.follow(codes),
        { ...now, equals: compareStructural },
      ),
    );
    life.every(estimateRefreshPeriod(), () => estimates.refresh());
    onReturn(life, (wasLongAway) => wasLongAway && this.refresh("renew"));
    this.refreshList();
  }

  /** Completes when the latest list is here; its figures may follow. */
  async refresh(way: "load" | "renew" = "load"): Promise<void> {
    await this.refreshList();
    // A fund that is new on the list has them loaded already.
    if (!this.figures.isLoading) this.loadFigures(way);
    // All of them: those that were final yesterday change again today.
    this.estimates.follow(this.estimatedCodes);
  }

  /** Up, down, and back to the user's own order. */
  toggleSort(column: "value" | "estimate"): void {
    const next = { none: `${column}Up`, up: `${column}Down`, down: "none" } as const;
    this.sort = next[orderOf(column, this.sort)];
    this.arrange();
  }

  remove({ code = "" }: WatchedFund): void {
    if (!unwatch(code)) Analytics.onEvent("WatchListDeleteClick", { code });
  }

  /** The others keep the order in which they are shown. */
  moveToTop(fund: WatchedFund): void {
    const order = [fund, ...this.shownFunds.filter((other) => other !== fund)];
    watchListStore.reorder(order.flatMap(({ code }) => watchListStore.list.find((item) => item.code === code) ?? []));
  }

  /** That of most net values; a few funds publish theirs earlier or later. */
  get valueDay(): string {
    const counts = new Map<string, number>();
    for (const fund of this.figures.value?.values() ?? []) {
      if (fund?.navDate) counts.set(fund.navDate, (counts.get(fund.navDate) ?? 0) + 1);
    }
    const [usual] = [...counts].sort(([, one], [, two]) => two - one)[0] ?? [];
    return usual?.slice(-"03-25".length) ?? readProfitDate();
  }

  private get codes(): string[] {
    return watchListStore.list.flatMap(({ code }) => code ?? []);
  }

  private get estimatedCodes(): string[] {
    return this.showsEstimates && sessionStore.isLoggedIn ? this.codes : [];
  }

  private async refreshList(): Promise<void> {
    await watchListStore.refresh();
    this.settle();
  }

  private settle(): void {
    this.showsEstimates = !readHideRealtimeNav();
  }

  /** Funds that have moved or gone need no request, whose failure would look like theirs. */
  private followList(): void {
    this.sort = "none";
    this.arrange();
    if (!this.codes.every((code) => this.figures.value?.has(code))) this.loadFigures();
  }

  private async loadFigures(way: "load" | "renew" = "load"): Promise<void> {
    this.sort = "none";
    this.arrange();
    if (this.codes.length === 0) return;
    await this.figures[way]();
    this.arrange();
  }

  private arrange(): void {
    const { sort, estimates, figures } = this;
    const funds: WatchedFund[] = watchListStore.list.map(({ code = "", name }) => ({
      ...figures.value?.get(code),
      code,
      name,
    }));
    const changeOf = (fund: WatchedFund) => (sort.startsWith("value") ? fund.change : estimates.of(fund).change);
    this.shownFunds = sort === "none" ? funds : sortByMovement(funds, changeOf, sort.endsWith("Up") ? "up" : "down");
  }
}

async function figuresOf(codes: string[]): Promise<FiguresByCode> {
  const portions = await Promise.all(portionsOf(codes).map((portion) => MarketApi.getFundNavs(portion)));
  const found = new Map(portions.flat().map((figures) => [figures.code, figures]));
  return new Map(codes.map((code) => [code, found.get(code)]));
}
