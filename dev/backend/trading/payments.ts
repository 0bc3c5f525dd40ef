import { cashFundCode, formerCashFundCode } from "../../../src/core/config/cashFunds";
import { Refusal } from "../endpoint";
import { agencies, type Payment, type Plan, type Purchase } from "../world/Books";
import type { Card } from "../world/Client";
import { bankLogo, bankOf, paymentCard } from "./banks";
import type { Ledger } from "./ledger";
import { LEAST_FROM_CASH_ACCOUNT } from "./limits";
import { type Cents, sum, toAmount } from "./money";
import type { Trader } from "./trader";

/** The payment methods. The app sends their index as `buyChannel`. */
const channels: Payment[] = ["card", "cashAccount", "remittance"];

export function paymentOf(buyChannel: unknown): Payment {
  const payment = channels[Number(buyChannel)];
  if (!payment) throw new Refusal("A1320", "不支持的支付方式");
  return payment;
}

/** Returns 1 for a plan that is paid by card, or 2 for a plan that is paid from the cash account. */
export function tradeTypeOf({ payment }: Plan): number {
  return payment === "card" ? 1 : 2;
}

/** Returns a card's name, such as "江海银行(1234)". */
export function cardName(card: Card): string {
  return `${bankOf(card).bankName}(${card.bankCardNo.slice(-4)})`;
}

/** Returns a trade account's card. `undefined` if the card was unbound, or if the account is at an agency. */
export function findCard({ client }: Trader, account: unknown): Card | undefined {
  return client.cards.find(({ tradeAccountNo }) => tradeAccountNo === account);
}

export function cardOf(trader: Trader, account: unknown): Card {
  const card = findCard(trader, account);
  if (!card) throw new Refusal("A1321", "支付银行卡不存在，请重新选择");
  return card;
}

/** Returns the payment method's name on the screen, such as "泉钱袋-江海银行(1234)". */
export function paymentName(trader: Trader, account: string, payment: Payment): string {
  const card = findCard(trader, account);
  const name = card ? cardName(card) : (agencies[account] ?? "银行卡(已解绑)");
  return payment === "cashAccount" ? `泉钱袋-${name}` : payment === "remittance" ? `汇款-${name}` : name;
}

function cashBalance(ledger: Ledger, account: string, code = cashFundCode): Cents {
  return ledger.usableShares(ledger.position(code, account));
}

/** Splits a payment among the parts of the cash account, the largest first. Each card has one part. */
export function cashParts({ client, ledger }: Trader, money: Cents): { account: string; money: Cents }[] {
  const balances = client.cards
    .map(({ tradeAccountNo }) => ({ account: tradeAccountNo, balance: cashBalance(ledger, tradeAccountNo) }))
    .sort((one, two) => two.balance - one.balance);
  if (money > sum(balances, ({ balance }) => balance)) throw new Refusal("A1308", "泉钱袋可用余额不足");
  let missing = money;
  return balances.flatMap(({ account, balance }) => {
    const part = Math.min(balance, missing);
    missing -= part;
    return part > 0 ? { account, money: part } : [];
  });
}

/** Returns the client's payment methods: cards, the cash account, and remittances from cards that allow them. */
export function paymentsOf(trader: Trader) {
  const { client, ledger } = trader;
  const latest = ledger.entries.findLast(
    ({ order }) => order.kind === "purchase" && order.payment === "card" && !order.protocolNo,
  )?.order as Purchase | undefined;
  const cards = client.cards.filter((card) => !bankOf(card).remit);
  return [
    ...cards.map((card) => ({
      ...channelOf(trader, card),
      buyChannel: 0,
      recentUsed: card.tradeAccountNo === latest?.account,
    })),
    ...cashChannels(trader),
    ...client.cards
      .filter((card) => card.remitAdded || bankOf(card).remit)
      .map((card) => ({ ...channelOf(trader, card), buyChannel: 2, remit: true })),
  ];
}

/** Returns the cash account as one payment method, with the card that has the largest part of the account. */
function cashChannels(trader: Trader) {
  const { client, ledger } = trader;
  const balanceOf = (code: string) => (card: Card) => cashBalance(ledger, card.tradeAccountNo, code);
  const total = (code: string) => sum(client.cards, balanceOf(code));
  const isFormer = total(cashFundCode) === 0 && total(formerCashFundCode) > 0;
  const code = isFormer ? formerCashFundCode : cashFundCode;
  const [card] = [...client.cards].sort((one, two) => balanceOf(code)(two) - balanceOf(code)(one));
  if (!card) return [];
  const balance = toAmount(total(code));
  return [
    {
      ...channelOf(trader, card),
      alias: "泉钱袋",
      bankLogo: `${trader.origin}/files/trade/cashAccount.svg`,
      buyChannel: 1,
      availableBalance: balance,
      perTrade: balance,
      perDay: 0,
      minPerBuyAmount: LEAST_FROM_CASH_ACCOUNT,
      toUpgradeCashFund: isFormer,
    },
  ];
}

function channelOf({ client, origin }: Trader, card: Card) {
  const { unbindable: _, ...channel } = paymentCard(card);
  return {
    ...channel,
    alias: cardName(card),
    bankLogo: origin + bankLogo(card),
    clientNo: client.clientNo,
    moneyAccount: moneyAccountOf(card.tradeAccountNo),
    toUpgradeCashFund: false,
    recentUsed: false,
  };
}

export function moneyAccountOf(account: string): string {
  return `M${account}`;
}
