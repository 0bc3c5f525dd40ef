import { cashFundCode, formerCashFundCode } from "../../../src/core/config/cashFunds";
import { addDays, addMonths, lastTradingDay, type Time, timeAt, today } from "../calendar";
import { currentTime } from "../clock";
import { fundNamed } from "../funds/funds";
import { ownRate } from "../trading/fees";
import { enter } from "../trading/trader";
import {
  type Books,
  type Conversion,
  emptyBooks,
  type Plan,
  type PlanTerms,
  type Purchase,
  type Redemption,
} from "../world/Books";
import type { Client } from "../world/Client";
import type { Fund } from "../world/Fund";

/** In milliseconds. How long after a reset the money arrives for orders that are paid by remittance. */
const REMITTANCE_MS = 3 * 86_400_000;

/** The trades and plans that some investors begin with, so that every page has something to show. */
const diaries: Record<string, (diary: Diary) => void> = {
  林青山: (diary) => {
    diary.buy(cashFundCode, 30_000, 420);
    diary.buy(cashFundCode, 5_000, 200, { card: 1 });
    diary.buy("岚石创新成长混合A", 20_000, 900);
    diary.buy("岚石创新成长混合A", 8_000, 520, { agency: "215" });
    diary.buy("岚石创新成长混合A", 10_000, 300, { card: 1 });
    diary.sell("岚石创新成长混合A", 3_000, 100);
    diary.buy("岚石红利优选混合A", 15_000, 1_000);
    diary.buy("岚石稳健增利债券A", 50_000, 760);
    diary.convert("岚石稳健增利债券A", "岚石安心纯债债券A", 10_000, 60);
    diary.buy("岚石安益30天滚动持有短债债券A", 10_000, 100);
    diary.buy("岚石安益30天滚动持有短债债券A", 5_000, 20);
    diary.buy("岚石稳健养老目标一年持有期混合(FOF)A", 6_000, 500);
    diary.buy("岚石医药健康混合A", 2_000, 3, { cancelled: true });
    diary.buy("岚石红利优选混合A", 2_000, 0, { isRemitted: true });
    diary.buy("岚石消费精选混合A", 1_000, 0);
    for (let week = 60; week > 0; week--) diary.buy("岚石安盈回报混合A", 200, 7 * week, { agency: "362" });
    diary.plan("岚石沪深300ETF联接A", { amount: 200, cycle: 1, cycleDay: 3 }, 500);
    diary.plan("岚石医药健康混合A", { amount: 500, cycle: 0, cycleDay: 5 }, 390, { payment: "cashAccount" });
    diary.plan("岚石消费精选混合A", { amount: 300, cycle: 2, cycleDay: 1 }, 300, { until: 40, state: "paused" });
    diary.plan("岚石创新成长混合A", { amount: 1_000, cycle: 0, cycleDay: 20 }, 800, { until: 400, state: "ended" });
    // The cash account never holds this amount, so every debit fails.
    diary.plan("岚石均衡配置混合A", { amount: 40_000, cycle: 1, cycleDay: 2 }, 16, { payment: "cashAccount", card: 2 });
    diary.plan("岚石智选配置混合(FOF)A", { amount: 1_500, cycle: 0, cycleDay: 8 }, 640, {
      goal: { title: "女儿的大学学费", amount: 200_000, until: addMonths(today(), 84) },
    });
  },
  // One of this investor's plans buys a fund that is riskier than their risk type allows.
  苗安然: (diary) => {
    diary.buy(cashFundCode, 20_000, 300);
    diary.plan("岚石价值领航混合A", { amount: 500, cycle: 0, cycleDay: 10 }, 400, { until: 90, state: "held" });
    diary.plan("岚石活期通货币A", { amount: 1_000, cycle: 0, cycleDay: 15 }, 200);
  },
  // This investor has to upgrade the cash account before it can pay.
  程见秋: (diary) => {
    diary.buy(formerCashFundCode, 12_000, 600);
    diary.buy("岚石安心纯债债券A", 5_000, 2);
  },
  顾长川: (diary) => {
    diary.buy(cashFundCode, 80_000, 700);
    diary.buy("岚石远山1号集合资产管理计划", 1_000_000, 610);
    diary.buy("岚石稳舟固收增强3号集合资产管理计划", 300_000, 150);
    diary.buy("岚石优势企业股票A", 100_000, 400);
  },
};

export function firstBooks(funds: Record<string, Fund>, clients: Record<string, Client>): Record<string, Books> {
  const books = Object.values(clients).map((client) => {
    const diary = new Diary(funds, client);
    diaries[client.info.custName]?.(diary);
    return [client.clientNo, diary.books];
  });
  return Object.fromEntries(books);
}

/** Creates an investor's orders and plans. In its functions, `daysAgo` counts back from today. */
class Diary {
  readonly books = emptyBooks();

  constructor(
    private readonly funds: Record<string, Fund>,
    private readonly client: Client,
  ) {}

  buy(
    fund: string,
    amount: number,
    daysAgo: number,
    options: { card?: number; agency?: string; cancelled?: true; isRemitted?: true } = {},
  ) {
    const { card = 0, agency, cancelled, isRemitted } = options;
    const at = timeOf(daysAgo);
    enter<Omit<Purchase, "orderNo">>(this.books, {
      ...this.order(fund, at, card),
      kind: "purchase",
      ...(agency && { account: agency }),
      amount,
      payment: isRemitted ? "remittance" : "card",
      feeRate: ownRate(this.fund(fund), "card"),
      ...(isRemitted && { paidAt: timeAt(currentTime() + REMITTANCE_MS) }),
      ...(cancelled && { cancelledAt: at.replace("10:", "11:") }),
    });
  }

  sell(fund: string, shares: number, daysAgo: number) {
    enter<Omit<Redemption, "orderNo">>(this.books, {
      ...this.order(fund, timeOf(daysAgo)),
      kind: "redemption",
      shares,
    });
  }

  convert(fund: string, target: string, shares: number, daysAgo: number) {
    enter<Omit<Conversion, "orderNo">>(this.books, {
      ...this.order(fund, timeOf(daysAgo)),
      kind: "conversion",
      shares,
      targetCode: this.fund(target).code,
    });
  }

  plan(
    fund: string,
    terms: Pick<PlanTerms, "amount" | "cycle" | "cycleDay">,
    daysAgo: number,
    more: Partial<Pick<Plan, "payment" | "goal">> & { card?: number; until?: number; state?: PlanTerms["state"] } = {},
  ) {
    const { payment = "card", goal, card, until, state = "ended" } = more;
    const protocolNo = `P${this.client.clientNo}${String(Object.keys(this.books.plans).length + 1).padStart(4, "0")}`;
    const started: PlanTerms = { ...terms, at: timeOf(daysAgo), state: "running" };
    const { code, account } = this.order(fund, started.at, card);
    const name = `定投计划${started.at.slice(0, 10).replaceAll("-", "")}`;
    const ending = until === undefined ? [] : [{ ...started, at: timeOf(until), state }];
    this.books.plans[protocolNo] = { protocolNo, code, account, payment, name, terms: [started, ...ending], goal };
  }

  private order(fund: string, at: Time, card = 0) {
    return { at, code: this.fund(fund).code, account: this.client.cards[card]?.tradeAccountNo ?? "" };
  }

  /** Finds a fund by its code or its name. */
  private fund(name: string): Fund {
    return this.funds[name] ?? fundNamed(this.funds, name);
  }
}

function timeOf(daysAgo: number): Time {
  return daysAgo === 0 ? timeAt(currentTime() - 300_000) : `${lastTradingDay(addDays(today(), -daysAgo))} 10:24:00`;
}
