/*
 * Loads the new funds for the list page and divides them by whether they are on sale. The lists
 * are derived from the loader's value at each read, so a reload changes them together.
 */
import { MarketApi } from "@/api/market/MarketApi";
import type { NewDevelopFundVO, NewIssuedFundsVO } from "@/api/market/newFunds";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { keepFresh } from "../keepFresh";
import { Reminders } from "../reminders";

export class NewFundListPageState implements PageState {
  readonly life = new Lifetime();
  readonly reminders = new Reminders();
  readonly issued: Loader<NewIssuedFundsVO>;

  constructor() {
    this.issued = new Loader({
      life: this.life,
      load: () => MarketApi.getNewIssuedFunds(),
      ages: true,
      onFailed: toastRequestFailure,
    });
    observed(this);
  }

  start(): void {
    this.reminders.follow(this.life);
    keepFresh(this.issued, this.life);
  }

  /** The funds that can be subscribed to now or soon. */
  get funds(): NewDevelopFundVO[] {
    // Gives an empty list before the first load and for a response without funds, so callers
    // needn't check.
    return this.issued.value?.newDevelopFunds ?? [];
  }

  get fundsOnSale(): NewDevelopFundVO[] {
    return this.funds.filter(({ onSell }) => onSell);
  }

  /**
   * The exact opposite of `fundsOnSale`: each fund is in one of the two, and one without `onSell`
   * counts as upcoming.
   */
  get upcomingFunds(): NewDevelopFundVO[] {
    return this.funds.filter(({ onSell }) => !onSell);
  }
}
