/*
 * Holds what a page of funds needs: the chosen filter, the loader of the list, and the timing of
 * estimate refreshes. A new filter is stored first and loaded second, because the request reads it
 * from the state. The finished list carries the filter it was requested with, so `isOutdated` can
 * compare the two. Timers and reactions hang on `life` and stop when it ends.
 */
import { reaction } from "mobx";
import { MarketApi } from "@/api/market/MarketApi";
import { Analytics } from "@/core/Analytics";
import { estimateRefreshPeriod } from "@/core/config/PlacementConfigVO";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { readHideRealtimeNav } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { Loader } from "@/ui_kit/state/Loader";
import { FundList } from "./FundList";
import { codesOf, type FilterSelection, isFilterActive, noFilter } from "./filter/filterOptions";
import { showFilterPanel } from "./filter/showFilterPanel";

/** In milliseconds. The loading overlay closes after this time, even if the funds are still loading. */
const LONGEST_OVERLAY = 1_000;

export class TotalFundsPageState {
  readonly life = new Lifetime();
  /**
   * Read once per page state, so a later change of the preference has no effect on this one.
   */
  readonly showsEstimates = !readHideRealtimeNav();
  readonly funds: Loader<FundList>;
  filterSelection = noFilter;

  constructor(private readonly investPlanableOnly: boolean) {
    this.funds = new Loader({
      life: this.life,
      load: () => this.requestFunds(),
      key: () => this.filterSelection,
      ages: true,
      onFailed: showFailure,
    });
    observed(this);
  }

  start(): void {
    withLoading(() => Promise.race([this.load(), pause(LONGEST_OVERLAY)]));
    Analytics.onEvent("OpenTotalFunds", { userId: sessionStore.user?.uid ?? "not_login" });
    this.life.every(estimateRefreshPeriod(), () => this.refreshEstimates());
    // Refreshes as soon as a new list arrives, not only at the next period. A reaction skips the
    // value it starts with.
    this.life.add(
      reaction(
        () => this.funds.value,
        () => this.refreshEstimates(),
      ),
    );
  }

  /** Whether the user has changed the filter, and the funds for it are still loading. */
  get isOutdated(): boolean {
    // Also true during the first load, when there is no list whose filter could match.
    return this.funds.isLoading && this.funds.value?.filter !== this.filterSelection;
  }

  get isFiltered(): boolean {
    return isFilterActive(this.filterSelection);
  }

  load(): Promise<void> {
    return this.funds.load();
  }

  openFilter(): void {
    Analytics.onEvent("TotalFundsFilterClick");
    showFilterPanel(this.filterSelection, (selection) => this.filter(selection));
  }

  filter(selection: FilterSelection): void {
    this.filterSelection = selection;
    this.load();
  }

  private async requestFunds(): Promise<FundList> {
    // Taken before the request, so the list is marked with the filter that was sent, even if the
    // user picks another meanwhile.
    const { filterSelection: chosen, investPlanableOnly, life } = this;
    const reply = await MarketApi.getAllFunds(
      codesOf(chosen, "交易状态"),
      codesOf(chosen, "风险等级"),
      codesOf(chosen, "成立时长"),
      investPlanableOnly,
    );
    return new FundList(reply, life, chosen, this.funds.value);
  }

  private refreshEstimates(): void {
    if (this.showsEstimates) this.funds.value?.estimates.refresh();
  }
}
