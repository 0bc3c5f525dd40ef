import type { AllFundsVO, FundListItemVO } from "@/api/market/funds";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { FundEstimates } from "../FundEstimates";
import { type FavoriteFundsSortType, orderOf, sortByFigure, sortByMovement } from "../fundSorting";
import { type FilterSelection, noFilter } from "./filter/filterOptions";
import { isCashFund, secondaryTypesOf, tabsFor } from "./fundTypes";

type SortedColumn = "value" | "month" | "estimate";

/** The funds of one reply, with the tab, type and order that the user has chosen. */
export class FundList {
  private readonly funds: FundListItemVO[];
  private readonly cashFunds: FundListItemVO[];
  private readonly otherFunds: FundListItemVO[];
  readonly navDate: string | undefined;
  readonly tabs: ReturnType<typeof tabsFor>;
  readonly estimates: FundEstimates;
  tabIndex = 0;
  secondaryType: number | undefined = undefined;
  sort: FavoriteFundsSortType = "monthUp";
  /** The funds in the chosen order. New estimates don't change the order, because the rows would jump. */
  shownFunds: FundListItemVO[] = [];

  /** Copies the tab, type and order of the `earlier` list if it had the same filter. */
  constructor(
    { totalFundList = [], navUpdateDate }: AllFundsVO,
    life: Lifetime,
    readonly filter: FilterSelection = noFilter,
    earlier?: FundList,
  ) {
    this.funds = totalFundList;
    this.cashFunds = totalFundList.filter(isCashFund);
    this.otherFunds = totalFundList.filter((fund) => !isCashFund(fund));
    this.navDate = navUpdateDate;
    this.tabs = tabsFor(totalFundList);
    this.estimates = new FundEstimates(
      life,
      totalFundList.flatMap(({ code }) => code ?? []),
    );
    if (earlier?.filter === filter) {
      this.tabIndex = Math.max(0, this.tabs.indexOf(earlier.tab));
      this.secondaryType = earlier.secondaryType;
      this.sort = earlier.sort;
    }
    observed(this, { autoBind: true });
    this.arrange();
  }

  get tab() {
    return this.tabs[this.tabIndex] as (typeof this.tabs)[number];
  }

  /**
   * A text that changes when the user chooses another filter, tab, type or order, but not when the list is reloaded.
   */
  get choice(): string {
    return JSON.stringify([this.filter, this.tabIndex, this.secondaryType, this.sort]);
  }

  /** The finer fund types by which the user can narrow the tab. */
  get secondaryTypes(): number[] {
    return this.tab.isMoney ? [] : secondaryTypesOf(this.funds.filter(this.tab.includes));
  }

  selectTab(index: number): void {
    if (index === this.tabIndex) return;
    this.tabIndex = index;
    this.secondaryType = undefined;
    this.sort = "none";
    this.arrange();
  }

  selectSecondaryType(type: number): void {
    this.secondaryType = type;
    this.arrange();
  }

  /** Sorts by a column. The first tap puts the largest figures first, the next tap the smallest. */
  toggleSort(column: SortedColumn): void {
    this.sort = orderOf(column, this.sort) === "up" ? `${column}Down` : `${column}Up`;
    this.arrange();
  }

  private arrange(): void {
    const { secondaryType, tab } = this;
    const isOfType = (fund: FundListItemVO) => fund.secondaryFundType === secondaryType;
    const isWanted = secondaryType === undefined ? tab.includes : isOfType;
    this.shownFunds = this.sorted(this.otherFunds.filter(isWanted)).concat(this.cashFunds.filter(isWanted));
  }

  private sorted(funds: FundListItemVO[]): FundListItemVO[] {
    const { sort, estimates } = this;
    if (sort === "none") return funds;
    const order = sort.endsWith("Up") ? "up" : "down";
    if (sort.startsWith("estimate")) return sortByMovement(funds, (fund) => estimates.of(fund).change, order);
    const figure = sort.startsWith("month") ? "monthChange" : "change";
    return sortByFigure(funds, (fund) => fund[figure], order);
  }
}
