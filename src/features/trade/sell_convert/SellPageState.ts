import type { FundChannelAccountVO, FundChannelVO, RedeemTradeApplyVO } from "@/api/trade/redemption";
import { Analytics } from "@/core/Analytics";
import { observed } from "@/core/observed";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { TradeSubmitter } from "../common/TradeSubmitter";
import { ShareEntry } from "./ShareEntry";
import { obstacleToSale } from "./shareChecks";
import { finishShareOrder, orderToSell } from "./shareOrders";

export interface SellPageProps {
  apply: RedeemTradeApplyVO;
  holding: FundChannelVO;
  submitter: TradeSubmitter;
  /** That the tab belongs to. */
  page: PageHandle;
}

/** Shares of one holding, where their money goes, and whether it gets there at once. */
export class SellPageState {
  readonly entry: ShareEntry;
  arrival: FundChannelAccountVO | undefined;
  wantsQuick = true;

  constructor(private props: SellPageProps) {
    this.entry = new ShareEntry(() => this.props.holding.usableShare);
    [this.arrival] = arrivalsOf(props.holding);
    observed(this);
  }

  /** Only a bank card can get the money at once or later. */
  get offersQuick(): boolean {
    return this.props.apply.supportQuickRedeem === true && this.arrival?.cashFundCode !== true;
  }

  /** Only as far as the day's limit for it. */
  private get isQuick(): boolean {
    return this.offersQuick && this.wantsQuick;
  }

  /** The terms were loaded anew. */
  renew(props: SellPageProps): void {
    this.props = props;
  }

  get obstacle(): string | undefined {
    const { apply } = this.props;
    return obstacleToSale(this.entry, apply, this.isQuick ? apply.maxT0PerDayAmount : undefined);
  }

  get canConfirm(): boolean {
    return this.entry.shares.gt(0) && !this.obstacle && this.arrival !== undefined;
  }

  chooseArrival(arrival: FundChannelAccountVO): void {
    this.arrival = arrival;
  }

  chooseQuick(wantsQuick: boolean): void {
    this.wantsQuick = wantsQuick;
  }

  openRules(): void {
    const { code = "" } = this.props.apply;
    pushPage("TradingRulesPage", { code, initialTab: 1 });
    Analytics.onEvent("RedeemEntryTradeRuleClick", { FundCode: code });
  }

  async confirm(): Promise<void> {
    const { apply, holding, submitter, page } = this.props;
    const { entry, arrival } = this;
    entry.field.blur();
    if (!this.canConfirm || !arrival) return;
    const sale = {
      code: apply.code ?? "",
      applyShare: entry.shares.toNumber(),
      part: entry.shortcut,
      holding,
      redeemToCashCode: arrival.cashFundCode === true,
      quickRedeem: this.isQuick,
    };
    const result = await submitter.submit(orderToSell(apply, sale, arrival.displayName));
    if (result) finishShareOrder(result, page);
  }
}

/** Where the money of a sale can go; the cash account comes first. */
export function arrivalsOf({ fundChannelAccounts = [] }: FundChannelVO): FundChannelAccountVO[] {
  return [true, false].flatMap((isCash) =>
    fundChannelAccounts.filter(({ cashFundCode = false }) => cashFundCode === isCash),
  );
}
