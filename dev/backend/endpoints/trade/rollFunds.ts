/*
 * Treats each lot of a rolling fund as a separate tranche, named by the order number of its
 * purchase. A booked sale is an ordinary redemption order in the trader's books whose `tranche`
 * holds that number, so there is no separate booking state: booking, revoking and listing all work
 * on the same orders. Time alone turns a booking into an accepted sale, because the code compares
 * the order's `at` with the present moment.
 */
import { type Day, daysBetween, now, today } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { fundOf } from "../../funds/funds";
import { checkTradePassword } from "../../trading/clients";
import { toAmount } from "../../trading/money";
import type { Lot, Position } from "../../trading/Position";
import { moneyAccountOf } from "../../trading/payments";
import { arrivalDay, openDay } from "../../trading/settlement";
import { enter, type Trader, traderOf } from "../../trading/trader";
import { agencies, type Redemption } from "../../world/Books";
import type { Fund } from "../../world/Fund";

/** Rolling funds can only be sold when a period ends. Users book the sale in advance, as an order for that day. */
export function registerRollFunds({ post }: Endpoints): void {
  post("/trade/rollFundBookRedeem", (call) => {
    const trader = traderOf(call);
    const { fundCode, serialNo, tradePassword } = call.body;
    checkTradePassword(trader.client, tradePassword);
    const fund = fundOf(call.world, fundCode);
    // Here `serialNo` is the number of the purchase, which `tranchesOf` returns as `taSerialNo`.
    // Revoking takes the number of the booking instead, returned as `serialNo`.
    const tranche = lotsOf(trader, fund).find(({ lot }) => lot.orderNo === serialNo);
    if (!tranche) throw new Refusal("A1360", "没有找到该期份额");
    const { lot, position } = tranche;
    const booking = bookingOf(trader, lot);
    // A repeated request gets the number of the existing booking, so the same shares aren't sold
    // twice.
    if (booking) return booking.orderNo;
    return enter<Omit<Redemption, "orderNo">>(trader.books, {
      kind: "redemption",
      at: `${endOf(fund, lot)} 09:00:00`,
      code: fund.code,
      account: position.account,
      shares: toAmount(lot.shares),
      tranche: lot.orderNo,
    }).orderNo;
  });

  post("/trade/rollFundBookRevoke", (call) => {
    const trader = traderOf(call);
    const { serialNo, password } = call.body;
    checkTradePassword(trader.client, password);
    const order = trader.books.orders[String(serialNo)];
    // The booking is final from 09:00 on the day the period ends. A number without an order
    // passes, and the delete then does nothing.
    if (order && order.at <= now()) throw new Refusal("A1361", "该期赎回已受理，不可更改");
    delete trader.books.orders[String(serialNo)];
  });
}

/** Returns the user's tranches of a rolling fund, one for each purchase. Unconfirmed purchases come last. */
export function tranchesOf(trader: Trader, fund: Fund) {
  // Undefined marks a fund that isn't rolling. A rolling fund without purchases gives an empty
  // list.
  if (!fund.rolling) return undefined;
  const confirmed = lotsOf(trader, fund).map(({ lot, position }) => {
    const booking = bookingOf(trader, lot);
    const end = endOf(fund, lot);
    const shares = toAmount(lot.shares);
    // A booking covers the whole lot. With 1000 shares, an unbooked lot shows 1000 available and 0
    // frozen, a booked one 0 and 1000.
    return {
      ...accountOf(fund, position.account),
      expireDate: end,
      openDate: end,
      arriveDate: arrivalDay(fund, end),
      availableShare: booking ? 0 : shares,
      freezeShare: booking ? shares : 0,
      redeemWay: booking ? "1" : "0",
      serialNo: booking?.orderNo ?? "",
      taSerialNo: lot.orderNo,
      rollPeriodDays: daysBetween(today(), end),
      redeemFlag: booking !== undefined && booking.at <= now(),
    };
  });
  // A waiting purchase has no lot yet, so its entry carries the ordered amount and has neither
  // dates nor serial numbers.
  const pending = trader.ledger.waiting.flatMap(({ order }) =>
    order.kind === "purchase" && order.code === fund.code
      ? [{ ...accountOf(fund, order.account), availableShare: order.amount, redeemWay: "0", redeemFlag: true }]
      : [],
  );
  return [...confirmed, ...pending];
}

function accountOf({ code }: Fund, account: string) {
  return {
    fundCode: code,
    moneyAccount: moneyAccountOf(account),
    branchCode: "001",
    payBranch: "001",
    hideButton: false,
  };
}

function lotsOf({ ledger }: Trader, fund: Fund): { lot: Lot; position: Position }[] {
  // Positions in agency accounts are left out, so their lots are neither listed nor open to
  // booking here.
  const positions = ledger.allPositions().filter(({ code, account }) => code === fund.code && !(account in agencies));
  return positions.flatMap((position) => position.lots.map((lot) => ({ lot, position })));
}

function bookingOf({ books }: Trader, { orderNo }: Lot): Redemption | undefined {
  // A cancelled order doesn't count, which lets the tranche be booked again.
  return Object.values(books.orders).find(
    (order): order is Redemption => order.kind === "redemption" && order.tranche === orderNo && !order.cancelledAt,
  );
}

function endOf(fund: Fund, { since }: Lot): Day {
  // Without an opening day the period counts as ending today.
  return openDay(fund, since) ?? today();
}
