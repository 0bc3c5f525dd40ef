import { SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";

/** What the user's records say of these orders, in their own words; nothing while all of them are under way. */
export async function stateInRecords(orderNos: string[]): Promise<string | undefined> {
  const named = new Set(orderNos.filter((orderNo) => orderNo !== ""));
  if (named.size === 0) return undefined;
  const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "", salerType: SalerType.direct, pageNum: 1 });
  const orders = orderList.filter(({ orderNo = "" }) => named.has(orderNo));
  if (orders.length < named.size) throw new Error("An order isn't among the latest");
  if (orders.every(({ inProcess }) => inProcess)) return undefined;
  const [state, ...others] = new Set(orders.map((order) => order.state));
  return others.length === 0 ? state : orders.map(({ name, amount, state }) => `${name} ${amount} ${state}`).join("、");
}
