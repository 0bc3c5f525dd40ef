import { ORDERS_A_PAGE, type OrderVO, SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { pause } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { PagedLoader, type Portion } from "@/ui_kit/state/PagedLoader";

const channels = [SalerType.direct, SalerType.agency];

/** In milliseconds. How long the loading overlay is shown when the user selects the other tab. */
const TAB_CHANGE = 800;

export class TransactionRecordsPageState {
  tab = 0;
  records: PagedLoader<OrderVO>;
  /** The lifetime of the selected tab's list. Selecting another tab ends it and starts a new one. */
  life = new Lifetime();

  constructor(private readonly code: string) {
    this.records = this.recordsOf(SalerType.direct);
    observed(this);
  }

  start(): void {
    this.records.refresh();
  }

  selectTab(tab: number): void {
    const channel = channels[tab];
    if (tab === this.tab || !channel) return;
    this.life.end();
    this.life = new Lifetime();
    this.tab = tab;
    this.records = this.recordsOf(channel);
    this.records.refresh();
    withLoading(() => pause(TAB_CHANGE));
  }

  /** Opens an order, and reloads the list afterwards, because the order may have changed meanwhile. */
  async open({ orderNo = "" }: OrderVO): Promise<void> {
    const { life, records } = this;
    await pushPage("OrderDetailPage", { orderNo });
    if (!life.isOver && !records.isLoading) records.renew();
  }

  private recordsOf(salerType: SalerType): PagedLoader<OrderVO> {
    const records: PagedLoader<OrderVO> = new PagedLoader({
      life: this.life,
      load: (page, above) => this.loadPage(salerType, page, above),
      ages: true,
      keyOf: ({ orderNo }) => orderNo,
      onFailed: showFailure,
    });
    this.life.on(TradeChangedEvent, (trade) => records.renew(trade));
    return records;
  }

  /**
   * Loads one page of the list. For orders made with agencies, the third and later pages need an `upperBound`: the last
   * order number of the page before.
   */
  private async loadPage(salerType: SalerType, pageNum: number, above: OrderVO[]): Promise<Portion<OrderVO>> {
    const upperBound = salerType === SalerType.agency && pageNum > 2 ? above.at(-1)?.orderNo : undefined;
    const { orderList = [] } = await TradeApi.getOrderList({ fundCode: this.code, salerType, pageNum, upperBound });
    return { items: orderList, isLast: orderList.length < ORDERS_A_PAGE };
  }
}
