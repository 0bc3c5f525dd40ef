import { cashFundCode, formerCashFundCode } from "../../../../src/core/config/cashFunds";
import { now, type Time } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { fundFigures } from "../../funds/figures";
import { fundOf } from "../../funds/funds";
import { figuresOf } from "../../trading/figures";
import type { Entry, Ledger } from "../../trading/ledger";
import { type Cents, sum, toAmount, toUnits } from "../../trading/money";
import { enter, traderOf } from "../../trading/trader";
import { agencies, type Conversion } from "../../world/Books";

interface Flow {
  title: string;
  /** Negative if money leaves the cash account. `undefined` while the amount isn't known yet, as after a sale. */
  amount?: Cents;
  at: Time;
}

export function registerCashAccount({ get, post }: Endpoints): void {
  /** Returns the cash account. The total profit and the amounts of all finished records add up to `balance`. */
  get("/site/cashAccount", (call) => {
    const { ledger } = traderOf(call);
    const { code, name, sevenDayAnnualYield, dailyYieldBp } = fundFigures(fundOf(call.world, cashFundCode));
    const positions = ledger.allPositions().filter((position) => position.code === code);
    const { value, usableShares, pendingMoney, latestProfit, totalProfit } = figuresOf(ledger, positions);
    const former = ledger.allPositions().filter((position) => position.code === formerCashFundCode);
    const records = ledger.entries.flatMap((entry) => {
      const flow = entry.order.account in agencies ? undefined : flowOf(ledger, entry);
      if (!flow) return [];
      const amount = flow.amount === undefined ? undefined : toAmount(flow.amount);
      return { ...flow, amount, orderNo: entry.order.orderNo, isDone: isDone(entry) };
    });
    return {
      code,
      name,
      sevenDayAnnualYield,
      dailyYieldBp,
      balance: toAmount(value),
      usable: toAmount(usableShares),
      pending: toAmount(pendingMoney),
      latestProfit: toAmount(latestProfit),
      totalProfit: toAmount(totalProfit),
      upgradable: toAmount(sum(former, (position) => ledger.usableShares(position))),
      records: records.reverse(),
    };
  });

  /** Converts the former fund of the cash account to the current one. The conversion takes about a trading day. */
  post("/site/upgradeCashAccount", (call) => {
    const { books, ledger } = traderOf(call);
    const former = ledger.allPositions().filter(({ code }) => code === formerCashFundCode);
    const orders = former.flatMap((position) => {
      const shares = toAmount(ledger.usableShares(position));
      if (shares === 0) return [];
      return enter<Omit<Conversion, "orderNo">>(books, {
        kind: "conversion",
        at: now(),
        code: formerCashFundCode,
        account: position.account,
        shares,
        targetCode: cashFundCode,
      });
    });
    if (orders.length === 0) throw new Refusal("A1380", "您的泉钱袋已是最新，无需升级");
    return orders.map(({ orderNo }) => orderNo);
  });
}

/** Returns how an order changes the cash account. `undefined` if the order changes nothing, was cancelled or failed. */
function flowOf(ledger: Ledger, { order, state, shares, amount, fee = 0, targetShares }: Entry): Flow | undefined {
  const { at, code } = order;
  if (state === "cancelled" || state === "failed") return undefined;
  const { name } = ledger.fund(code);
  if (order.kind === "purchase") {
    if (code === cashFundCode) return { title: "转入", amount: toUnits(order.amount), at };
    return order.payment === "cashAccount" ? { title: `买入${name}`, amount: -toUnits(order.amount), at } : undefined;
  }
  if (code === cashFundCode) {
    const title = order.kind === "redemption" ? "转出到银行卡" : `转换为${ledger.fund(order.targetCode).name}`;
    return { title, amount: -(shares ?? toUnits(order.shares)), at };
  }
  if (order.kind === "conversion") {
    return order.targetCode === cashFundCode ? { title: `${name}转入`, amount: targetShares, at } : undefined;
  }
  const proceeds = amount === undefined ? undefined : amount - fee;
  return order.toCashAccount ? { title: `卖出${name}转入`, amount: proceeds, at } : undefined;
}

/** Whether the money has moved. A payment from the cash account leaves the account at once. */
function isDone({ order, state }: Entry): boolean {
  return state === "confirmed" || (order.kind === "purchase" && order.payment === "cashAccount");
}
