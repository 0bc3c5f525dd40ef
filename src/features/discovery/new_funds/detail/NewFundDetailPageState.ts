/*
 * Holds what the detail page shows and does: the loaded fund, the countdown, the reminders and the
 * watch list entry. A loaded fund flows through a reaction into the countdown, which a timer then
 * moves on. The loader and the work begun in `start` are tied to one `Lifetime`.
 */
import { reaction } from "mobx";
import { MarketApi } from "@/api/market/MarketApi";
import type { NewFundDetailVO } from "@/api/market/newFunds";
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { DebugLog } from "@/core/log";
import { observed } from "@/core/observed";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { toggleWatched } from "../../toggleWatched";
import { keepFresh } from "../keepFresh";
import { Reminders } from "../reminders";
import { Countdown } from "./Countdown";

export class NewFundDetailPageState implements PageState {
  readonly life = new Lifetime();
  readonly reminders = new Reminders();
  readonly countdown = new Countdown();
  readonly fund: Loader<NewFundDetailVO>;

  constructor(private readonly code: string) {
    this.fund = new Loader({
      life: this.life,
      load: () => MarketApi.getNewFundDetail(code),
      ages: true,
      onFailed: ({ message }) => DebugLog.log(`error: ${message}`),
    });
    observed(this);
  }

  /**
   * The reaction is set up before `keepFresh` starts the first load, because a reaction responds
   * to changes and not to the value it finds. Later loads pass through it too, so when `onSell`
   * turns true, the target moves from the beginning of the subscription to its deadline.
   */
  start(): void {
    const { life, fund, countdown } = this;
    watchListStore.open();
    this.reminders.follow(life);
    life.add(
      reaction(
        () => fund.value,
        (loaded) => loaded && countdown.follow(loaded),
      ),
    );
    life.every(1_000, () => countdown.tick());
    keepFresh(fund, life);
  }

  get isWatched(): boolean {
    return watchListStore.contains(this.code);
  }

  toggleWatched(): void {
    const { code } = this;
    toggleWatched({ code, name: this.fund.value?.name });
    // The two event names are swapped by mistake, but those who evaluate the events rely on that.
    const event = this.isWatched ? "FundDetailRmoveFromWatchListClick" : "FundDetailAddToWatchListClick";
    Analytics.onEvent(event, { code });
  }
}
