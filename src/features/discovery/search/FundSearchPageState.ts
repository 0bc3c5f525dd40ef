import { reaction } from "mobx";
import { followApi } from "@/api/market/follow";
import { MarketApi } from "@/api/market/MarketApi";
import type { SearchProductItemVO, SearchResultVO } from "@/api/market/search";
import { watchListStore } from "@/api/watch_list";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { type HotFund, transferData } from "@/core/store/preferences";
import type { SearchHistoryRecord } from "@/core/store/recordAdapters";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { toast } from "@/ui_kit/dialog/toast";
import { InputField } from "@/ui_kit/forms/InputField";
import { withPlainDigits } from "@/ui_kit/forms/inputFilters";
import { TypingPause } from "@/ui_kit/forms/TypingPause";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";

type SearchView = "start" | "waiting" | "failed" | "found" | "nothing";

export class FundSearchPageState {
  readonly life = new Lifetime();
  private readonly pause = new TypingPause(this.life, () => this.followField());
  readonly field = new InputField({
    maxLength: 40,
    filters: [withPlainDigits],
    onEdit: () => this.pause.restart(),
  });
  recentFunds: SearchHistoryRecord[] = [];
  /** The text that was last searched for. The user may have typed more since then. */
  keyword = "";
  /** Loads the popular funds if the first tab hasn't loaded them. */
  readonly hotFundsLoader = new Loader({ life: this.life, load: loadHotFunds, isEmpty: (funds) => funds.length === 0 });
  private readonly search: Loader<SearchResultVO> = new Loader({
    life: this.life,
    key: () => this.keyword,
    load: async () => {
      const reply = await MarketApi.searchFunds(this.keyword);
      const isWhole = reply.productItems && reply.fundManagerItems;
      return isWhole ? reply : (this.search.value ?? {});
    },
    onFailed: toastRequestFailure,
  });

  constructor(private readonly page: PageHandle) {
    observed(this);
  }

  async start(): Promise<void> {
    this.page.onCovered(() => this.field.blur());
    // Hides a toast when the user goes on typing, because the toast covers the field.
    this.life.add(
      reaction(
        () => this.field.text,
        () => toast.hide(),
      ),
    );
    watchListStore.open();
    if (this.hotFunds.length === 0) this.hotFundsLoader.load();
    // The history is read again, because it depends on who is logged in.
    this.life.on(LoginStateEvent, () => this.readHistory());
    await searchHistoryStore.open();
    this.readHistory();
  }

  get view(): SearchView {
    const { error, isLoading } = this.search;
    if (this.keyword === "") return "start";
    // The previous results stay until the next ones have loaded.
    if (!error && this.funds.length + this.managers.length > 0) return "found";
    if (isLoading) return "waiting";
    return error ? "failed" : "nothing";
  }

  get hotFunds(): HotFund[] {
    return transferData.hotFunds;
  }

  get funds(): SearchProductItemVO[] {
    return this.search.value?.productItems ?? [];
  }

  get managers() {
    return this.search.value?.fundManagerItems ?? [];
  }

  retry(): void {
    toast.hide();
    this.search.load();
  }

  /** Empties the field and removes the results at once, without the usual pause after typing. */
  clear(): void {
    this.field.clear();
    this.pause.finish();
  }

  clearHistory(): void {
    searchHistoryStore.clear();
    this.recentFunds = [];
  }

  private followField(): void {
    const { text } = this.field;
    if (text === this.keyword) return;
    this.keyword = text;
    this.readHistory();
    // Removes the old results. Otherwise they would be shown again while the next search is loading.
    if (text === "") this.search.take({}, 0);
    else this.search.load();
  }

  private readHistory(): void {
    this.recentFunds = searchHistoryStore.entries();
  }
}

async function loadHotFunds(): Promise<HotFund[]> {
  const { hotFundList = [] } = await followApi.getFollowHome();
  transferData.hotFunds = hotFundList;
  return hotFundList;
}
