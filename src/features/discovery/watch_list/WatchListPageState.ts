import { compareStructural, reaction, untracked } from "mobx";
import type { FundNavItemVO } from "@/api/market/funds";
import { MarketApi } from "@/api/market/MarketApi";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { estimateRefreshPeriod } from "@/core/config/PlacementConfigVO";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { readProfitDate } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { FundEstimates } from "../FundEstimates";
import { type FavoriteFundsSortType, orderOf, sortByMovement } from "../fundSorting";
import { portionsOf } from "../portionsOf";
import { unwatch } from "../unwatch";

/** A fund on the watch list. Its figures are missing until they have loaded. */
export type WatchedFund = Partial<FundNavItemVO>;

/** The figures of all requested funds by their codes. `undefined` for a fund without figures. */
type FiguresByCode = Map<string, FundNavItemVO | undefined>;

export class WatchListPageState implements PageState {
  readonly life = new Lifetime();
  private readonly figures: Loader<FiguresByCode>;
  readonly estimates = new FundEstimates(this.life);
  sort: FavoriteFundsSortType = "none";

  constructor() {
    this.figures = new Loader({
      life: this.life,
      load: () => this.requestFigures(),
      ages: true,
      onFailed: toastRequestFailure,
    });
    observed(this);
  }

  start(): void {
    const { life, estimates } = this;
    life.add(
      reaction(
        () => watchListStore.list,
        () => this.followList(),
        { fireImmediately: true },
      ),
    );
    life.add(
      reaction(
        () => this.estimatedCodes,
        (codes) => estimates.follow(codes),
        { equals: compareStructural },
      ),
    );
    life.every(estimateRefreshPeriod(), () => estimates.refresh());
    watchListStore.refresh();
  }

  /** Completes when the list of funds has been reloaded. The funds' figures may still be loading then. */
  async refresh(): Promise<void> {
    await watchListStore.refresh();
    // If the list has a new fund, `followList` is loading the figures already.
    if (!this.figures.isLoading) this.figures.load();
  }

  get showsEstimates(): boolean {
    return watchListStore.showsEstimates;
  }

  /** The funds in the chosen order. New estimates don't change the order, because the rows would jump. */
  get shownFunds(): WatchedFund[] {
    const { sort, estimates, figures } = this;
    const funds: WatchedFund[] = watchListStore.list.map(({ code = "", name }) => ({
      ...figures.value?.get(code),
      code,
      name,
    }));
    if (sort === "none") return funds;
    const changeOf = (fund: WatchedFund) => (sort.startsWith("value") ? fund.change : estimates.of(fund).change);
    return untracked(() => sortByMovement(funds, changeOf, sort.endsWith("Up") ? "up" : "down"));
  }

  /** Taps on a column put the largest figures first, then the smallest, and then restore the user's own order. */
  toggleSort(column: "value" | "estimate"): void {
    const next = { none: `${column}Up`, up: `${column}Down`, down: "none" } as const;
    this.sort = next[orderOf(column, this.sort)];
  }

  remove({ code = "" }: WatchedFund): void {
    // In spite of its name, this event counts only funds that couldn't be removed.
    if (!unwatch(code)) Analytics.onEvent("WatchListDeleteClick", { code });
  }

  /** Saves the order in which the funds are shown now, with `fund` at the top. */
  moveToTop(fund: WatchedFund): void {
    const order = [fund, ...this.shownFunds.filter(({ code }) => code !== fund.code)];
    watchListStore.reorder(order.flatMap(({ code }) => watchListStore.list.find((item) => item.code === code) ?? []));
  }

  /** The day to which most of the net values belong. A few funds publish theirs earlier or later. */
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

  /**
   * Loads the figures if the watch list has a new fund. If the user has only moved a fund, nothing is loaded, because a
   * failed request would look as if the move had failed.
   */
  private followList(): void {
    this.sort = "none";
    if (!this.codes.every((code) => this.figures.value?.has(code))) this.figures.load();
  }

  /**
   * Loads the figures of all funds. Also loads all estimates again, because estimates that were final yesterday change
   * today.
   */
  private requestFigures(): Promise<FiguresByCode> {
    this.sort = "none";
    this.estimates.follow(this.estimatedCodes);
    return figuresOf(this.codes);
  }
}

async function figuresOf(codes: string[]): Promise<FiguresByCode> {
  const portions = await Promise.all(portionsOf(codes).map((portion) => MarketApi.getFundNavs(portion)));
  const found = new Map(portions.flat().map((figures) => [figures.code, figures]));
  return new Map(codes.map((code) => [code, found.get(code)]));
}
