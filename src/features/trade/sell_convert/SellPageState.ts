import type { FundChannelAccountVO, FundChannelVO, RedeemTradeApplyVO } from "@/api/trade/redemption";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { submitOrder } from "../order/submitOrder";
import type { Seen } from "../terms/TradeTerms";
import type { SellConvertPageState } from "./SellConvertPageState";
import { ShareEntry } from "./ShareEntry";
import { obstacleToSale } from "./shareChecks";
import { finishShareOrder, orderToSell } from "./shareOrders";

/** The sale of a holding: how many shares, where the money goes, and whether it arrives at once. */
export class SellPageState {
  readonly life = new Lifetime();
  readonly entry: ShareEntry;
  wantsQuick = true;
  private chosenArrival: FundChannelAccountVO | undefined = undefined;

  constructor(private readonly form: SellConvertPageState) {
    this.entry = new ShareEntry(this.life, () => this.holding.usableShare);
    observed(this);
  }

  get terms(): RedeemTradeApplyVO {
    return this.offer.terms;
  }

  get holding(): FundChannelVO {
    return this.offer.holding;
  }

  /** The accounts that can get the money, with the cash account first. */
  get arrivals(): FundChannelAccountVO[] {
    const { fundChannelAccounts = [] } = this.holding;
    return [true, false].flatMap((isCash) =>
      fundChannelAccounts.filter(({ cashFundCode = false }) => cashFundCode === isCash),
    );
  }

  get arrival(): FundChannelAccountVO | undefined {
    const { arrivals, chosenArrival } = this;
    const isChosen = (arrival: FundChannelAccountVO) =>
      chosenArrival && arrivalKey(arrival) === arrivalKey(chosenArrival);
    return arrivals.find(isChosen) ?? arrivals[0];
  }

  /** Whether the user can choose a quick withdrawal. They can't if the money goes into the cash account. */
  get offersQuick(): boolean {
    return this.terms.supportQuickRedeem === true && this.arrival?.cashFundCode !== true;
  }

  /** Whether the money is to arrive at once. Then the amount for each day is limited. */
  private get isQuick(): boolean {
    return this.offersQuick && this.wantsQuick;
  }

  get obstacle(): string | undefined {
    const { terms } = this;
    return obstacleToSale(this.entry, terms, this.isQuick ? terms.maxT0PerDayAmount : undefined);
  }

  get canConfirm(): boolean {
    return this.entry.shares.gt(0) && !this.obstacle && this.arrival !== undefined;
  }

  chooseArrival(arrival: FundChannelAccountVO): void {
    this.chosenArrival = arrival;
  }

  chooseQuick(wantsQuick: boolean): void {
    this.wantsQuick = wantsQuick;
  }

  async confirm(): Promise<void> {
    const { entry, form } = this;
    entry.field.blur();
    if (!(await form.tradeTerms.checkOrder(this))) return;
    const { terms, holding, arrival } = this;
    const sale = {
      code: terms.code ?? "",
      applyShare: entry.shares.toNumber(),
      holding,
      redeemToCashCode: arrival?.cashFundCode === true,
      quickRedeem: this.isQuick,
    };
    const result = await submitOrder(orderToSell(terms, sale, arrival?.displayName), () =>
      form.tradeTerms.checkAgain(),
    );
    if (result) finishShareOrder(result, form.page);
  }

  get seen(): Seen | undefined {
    const { arrival, isQuick } = this;
    return this.canConfirm && arrival ? { arrival: arrivalKey(arrival), isQuick } : undefined;
  }

  get seenInKeypad(): Seen {
    return { shares: this.entry.field.text };
  }

  /** The sale's terms and holding, which are never `undefined` while the tab 卖出 is open. */
  private get offer() {
    return this.form.sale as NonNullable<SellConvertPageState["sale"]>;
  }
}

/** Identifies an account that can get the money. Leaves out its description, which may change with new terms. */
export function arrivalKey({ cashFundCode, displayName }: FundChannelAccountVO): string {
  return `${cashFundCode}${displayName}`;
}
