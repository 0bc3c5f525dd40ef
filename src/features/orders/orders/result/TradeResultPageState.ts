import { type JumpInfoVO, OrderType, type TradeResultVO } from "@/api/trade/orders";
import type { MergedPayResultVO } from "@/api/trade/submission";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { sum } from "@/core/decimal";
import { Lifetime } from "@/core/Lifetime";
import { ReplyCode } from "@/core/net/envelope";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { pushReplacementPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader } from "@/ui_kit/state/Loader";
import { inFullScreen, openWebPage } from "@/web/webPages";
import { showWayBackToMall } from "./wayBackToMall";

type ResultArguments = PageArguments<"TradeResultPage">;

export class TradeResultPageState {
  readonly life = new Lifetime();
  readonly result: Loader<TradeResultVO>;

  constructor(
    private readonly page: PageHandle,
    private readonly args: ResultArguments,
  ) {
    // If the result can't be loaded, the page says so. There is no dialog (`onFailed`), because it would look as if the
    // trade itself had failed.
    this.result = new Loader({ life: this.life, load: () => this.fetchResult() });
    observed(this);
  }

  start(): void {
    this.result.load();
  }

  /** All parts of a split payment if one of them has failed. Otherwise empty, because there is nothing to explain. */
  get partsWithFailures(): MergedPayResultVO[] {
    const { parts } = this;
    return parts.some(({ code }) => code !== ReplyCode.success) ? parts : [];
  }

  /** Links to activities, which only members see. */
  get activities(): JumpInfoVO[] {
    const isMember = sessionStore.user?.memberInfo?.closed === false;
    return (isMember && this.result.value?.jumpInfo) || [];
  }

  openActivity({ link = "" }: JumpInfoVO): void {
    openWebPage(inFullScreen(link));
    Analytics.onEvent("ActivityJumpVipHome", { uid: sessionStore.user?.uid ?? null, jumpType: "tradeResult" });
  }

  finish(): void {
    const { page, args } = this;
    if (!page.isOnTop()) return;
    const { code, onDone } = args;
    if (this.isPlan) pushReplacementPage("AIPManagerPage", { code, initialTab: 1, onDone });
    else if (onDone) onDone(true, this.result.value?.orderNo ?? args.orderNo);
    else resetToPage("HomePage", { initTab: "my" });
  }

  /** Whether the trade is a plan. If the result couldn't be loaded, the page's arguments are used to find out. */
  private get isPlan(): boolean {
    const { value } = this.result;
    return value ? value.type === OrderType.plan : isNotEmptyString(this.args.protocolNo);
  }

  /** The parts of a split payment. Empty for other payments. */
  private get parts(): MergedPayResultVO[] {
    const { mergedPayResults = [] } = this.args;
    return mergedPayResults.length > 1 ? mergedPayResults : [];
  }

  private async fetchResult(): Promise<TradeResultVO> {
    const { orderNo, protocolNo, buyAmount } = this.args;
    const applyAmount = sum(this.parts.map(({ data }) => data?.amount ?? 0)).toNumber();
    const result = await TradeApi.getTradeResult({ orderNo, protocolNo, buyAmount, applyAmount });
    showWayBackToMall(result.type, () => this.page.isOnTop());
    return result;
  }
}
