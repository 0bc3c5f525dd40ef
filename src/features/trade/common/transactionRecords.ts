import { SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Where the user sees what has become of his order. */
export interface Records {
  /** Why he had better look there before he orders the same again. */
  advice: string;
  /** Of the button that leads there. */
  title: string;
  open: () => void;
}

export const transactionRecords: Records = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
};

/** What they say of these orders, in their own words; nothing while all of them are under way. */
export async function stateInRecords(orderNos: string[]): Promise<string | undefined> {
  const named = new Set(orderNos.filter((orderNo) => orderNo !== ""));
  if (named.size === 0) return undefined;
  const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "", salerType: SalerType.direct, pageNum: 1 });
  const orders = orderList.filter(({ orderNo = "" }) => named.has(orderNo));
  if (orders.length < named.size) throw new Error("An order isn't among the latest");
  if (orders.every(({ inProcess }) => inProcess)) return undefined;
  const [state, ...others] = new Set(orders.map((order) => order.state));
  return others.length === 0
    ? state
    : orders.map(({ name, amount, state }) => `${name}\n${amount} ${state}`).join("\n\n");
}
