/*
 * Lets the user sell fund shares or convert them into another fund. `sellApply` fills both forms
 * from the same holdings, with one channel for each account. Selling and converting then follow
 * the same path: look for an earlier order with the serial number, check the password, the fund
 * and the shares, and only then write the order with `enter`. Since every check comes before
 * `enter`, a refused request leaves no order behind.
 */
import { cashFundCode, formerCashFundCode } from "../../../../src/core/config/cashFunds";
import { type Day, dayOf, daysBetween, now, shortDay, today } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { fundFigures } from "../../funds/figures";
import { fundOf, isMoneyFund, tradeFlags } from "../../funds/funds";
import { kinds } from "../../funds/kinds";
import { bankLogo, paymentCard } from "../../trading/banks";
import { checkTradePassword, clientInfo, refuseExpiredTradePassword, riskFits } from "../../trading/clients";
import { redemptionSteps, stepAt } from "../../trading/fees";
import { goalHolding } from "../../trading/goals";
import { leastShares, QUICK_REDEMPTION_A_DAY } from "../../trading/limits";
import { sum, toAmount, toUnits } from "../../trading/money";
import type { Position } from "../../trading/Position";
import { cardName, findCard } from "../../trading/payments";
import { arrivalDay, settlementOf } from "../../trading/settlement";
import { enter, type Trader, traderOf } from "../../trading/trader";
import { agencies, type Conversion, type Redemption } from "../../world/Books";
import type { Fund } from "../../world/Fund";
import { unreadFiles, unreadFileTypes } from "./documents";
import { answerOnce, ordersOf, submitResult } from "./submissions";

export function registerRedemptions({ get, post }: Endpoints): void {
  post("/trade/applyRedeemConvert", (call) => {
    const trader = traderOf(call);
    refuseExpiredTradePassword(trader.client);
    return sellApply(trader, fundOf(call.world, call.body.code));
  });

  post("/trade/redeem", (call) => {
    const trader = traderOf(call);
    const { body, world } = call;
    const fund = fundOf(world, body.code);
    // Undefined if the request is new. One request creates a single redemption, so the first match
    // is enough.
    const [earlier] = ordersOf(trader, "redemption", body.serialNumber);
    const { orderNo } = answerOnce(call, body.serialNumber, earlier, () => {
      checkTradePassword(trader.client, body.tradePasswd);
      if (!tradeFlags(fund).redeemable) throw new Refusal("A1330", "该基金目前暂停赎回");
      const shares = Number(body.applyShare);
      // Comes before the checks for quick withdrawal, which can then rely on a positive number of
      // shares.
      refuseShares(trader, fund, String(body.tradeAccountNo), shares);
      const quick = body.quickRedeem === true;
      if (quick && !isOfCashAccount(fund)) throw new Refusal("A1337", "该基金不支持快速取现");
      // Compares shares with yuan. That works because only funds of the cash account get this far,
      // and `quickRest` counts each of their shares as one yuan.
      if (quick && shares > quickRest(trader)) throw new Refusal("A1333", "超出当日快速取现额度，请选择普通取现");
      return enter<Omit<Redemption, "orderNo">>(trader.books, {
        kind: "redemption",
        at: now(),
        code: fund.code,
        account: String(body.tradeAccountNo),
        shares,
        toCashAccount: body.redeemToCashCode === true,
        quick,
        serialNumber: String(body.serialNumber),
      });
    });
    return submitResult(call, orderNo);
  });

  post("/trade/convert", (call) => {
    const trader = traderOf(call);
    const { body, world } = call;
    const fund = fundOf(world, body.code);
    const target = fundOf(world, body.targetCode);
    const [earlier] = ordersOf(trader, "conversion", body.serialNumber);
    const { orderNo } = answerOnce(call, body.serialNumber, earlier, () => {
      checkTradePassword(trader.client, body.tradePasswd);
      if (!isTarget(fund, target)) throw new Refusal("A1334", "所选基金暂不支持转入");
      const shares = Number(body.applyShare);
      // The source holding follows the same rules as in a sale, including the minimum that has to
      // remain.
      refuseShares(trader, fund, String(body.tradeAccountNo), shares);
      return enter<Omit<Conversion, "orderNo">>(trader.books, {
        kind: "conversion",
        at: now(),
        code: fund.code,
        account: String(body.tradeAccountNo),
        shares,
        targetCode: target.code,
        serialNumber: String(body.serialNumber),
      });
    });
    return submitResult(call, orderNo);
  });

  post("/trade/targetFunds", (call) => {
    const { world, body, user } = call;
    const { ledger } = traderOf(call);
    const source = fundOf(world, body.code);
    // Uses the same test as `/trade/convert`, so the funds offered here are the ones accepted
    // there.
    const funds = Object.values(world.funds).filter((fund) => isTarget(source, fund));
    // The groups can overlap: a stock fund that the user both watches and holds is listed three
    // times.
    const figures = (wanted: (fund: Fund) => boolean) => funds.filter(wanted).map(fundFigures);
    const ofTypes = (...types: number[]) => figures(({ kind }) => types.includes(kinds[kind].fundType));
    const watched = new Set(user.watchList.items.map(({ code }) => code));
    const held = ledger.heldCodes();
    return {
      targetFundGroups: ["stock", "bond", "other", "watchList", "holding"],
      stockTarget: ofTypes(1),
      bondTarget: ofTypes(2),
      otherTarget: ofTypes(0, 3),
      userWatchListTarget: figures(({ code }) => watched.has(code)),
      userHoldingTarget: figures(({ code }) => held.has(code)),
    };
  });

  get("/trade/unreadFiles", ({ world, params, origin }) => unreadFiles(fundOf(world, params.code), origin));
}

/**
 * Checks a number of shares against what the account can sell. With a minimum of 10 and 100 usable
 * shares, selling 5 is refused as too few and selling 95 because 5 would remain, while selling 90
 * or all 100 is fine.
 */
function refuseShares({ ledger }: Trader, fund: Fund, account: string, shares: number): void {
  const rest = ledger.usableShares(ledger.position(fund.code, account)) - toUnits(shares);
  const least = leastShares(fund);
  // Written as a negation so that it also catches NaN, which `shares <= 0` would let through.
  if (!(shares > 0)) throw new Refusal("A1331", "请输入正确的份额");
  if (rest < 0) throw new Refusal("A1332", "可用份额不足");
  // Selling everything is allowed at any size. Without this line, a holding of 5 shares under a
  // minimum of 10 could never be sold.
  if (rest === 0) return;
  if (shares < least) throw new Refusal("A1335", `单笔最低${least}份`);
  if (rest < toUnits(least)) throw new Refusal("A1336", `剩余份额不得低于${least}份`);
}

/** Whether this is the cash account's current or former fund. Other funds have no quick withdrawal (快速取现). */
function isOfCashAccount({ code }: Fund): boolean {
  return code === cashFundCode || code === formerCashFundCode;
}

function isTarget(source: Fund, target: Fund): boolean {
  // A fund can't be converted into itself, and the target must be open to purchases as well as
  // conversions.
  return target.code !== source.code && tradeFlags(target).convertible && tradeFlags(target).purchasable;
}

/** Returns the data of the forms for selling and converting, which list the same holdings. */
function sellApply(trader: Trader, fund: Fund) {
  const { client, ledger, origin } = trader;
  // Empty holdings and those kept at an agency are left out. If nothing remains, the forms have no
  // channels, no preselected account and no warning about fees.
  const held = ledger
    .allPositions()
    .filter(({ code, account, shares }) => code === fund.code && shares > 0 && !(account in agencies));
  // Both forms get the same minimum for the shares sold and the shares left, as `refuseShares`
  // enforces it.
  const shared = {
    clientInfo: clientInfo(client),
    code: fund.code,
    name: fund.name,
    fundChannels: held.map((position) => channelOf(trader, fund, position)),
    unreadFileResult: unreadFiles(fund, origin),
    unreadFileTypes,
    minSharePerSell: leastShares(fund),
    minReservedShare: leastShares(fund),
  };
  const { priceDay, confirmDay } = settlementOf(fund);
  // The limit for quick withdrawals is what is left of today's allowance, so it shrinks with each
  // one made.
  return {
    clientInfo: shared.clientInfo,
    redeemTradeApplyVO: {
      ...shared,
      redeemConfirmHint: dearSaleHint(fund, held),
      tradeConfirmRule: isOfCashAccount(fund)
        ? `快速取现实时确认，普通取现预计${shortDay(confirmDay)}确认`
        : `预计${shortDay(confirmDay)}以${shortDay(priceDay)}净值确认卖出金额`,
      cashFundCode: isMoneyFund(fund),
      supportQuickRedeem: isOfCashAccount(fund),
      maxT0PerDayAmount: isOfCashAccount(fund) ? quickRest(trader) : 0,
      bankCardArrivalDate: `${arrivalDay(fund, priceDay)} 00:00:00`,
    },
    convertTradeApplyVO: {
      ...shared,
      riskFlag: riskFits(client, fund.riskLevel),
      riskWarnFlag: false,
      riskLevel: fund.riskLevel,
      tradeAccountNo: held[0]?.account,
      tradeConfirmRule: `预计${shortDay(confirmDay)}以${shortDay(priceDay)}净值确认转出和转入份额`,
    },
  };
}

function channelOf(trader: Trader, fund: Fund, position: Position) {
  const { ledger, origin } = trader;
  // The card may be gone while the account still holds shares. The holding stays listed, with
  // general names in place of the card's and without a logo.
  const card = findCard(trader, position.account);
  const logo = card && origin + bankLogo(card);
  const goal = goalHolding(trader, [position]);
  const { priceDay, confirmDay } = settlementOf(fund);
  const toCard = {
    displayName: card ? cardName(card) : "银行卡",
    logo,
    paymentDesc: isOfCashAccount(fund)
      ? "到账时间以取现方式为准"
      : `预计${shortDay(arrivalDay(fund, priceDay))} 24:00前到账`,
    cashFundCode: false,
  };
  const toCashAccount = {
    displayName: "泉钱袋",
    logo: `${origin}/files/trade/cashAccount.svg`,
    paymentDesc: `预计${shortDay(confirmDay)}到账，到账后继续享受收益`,
    cashFundCode: true,
  };
  // Money from the cash account's current fund can only go to the card, because it is in the cash
  // account already. Its former fund still offers both ways.
  return {
    bankCardNo: card && paymentCard(card).bankCardNo,
    bankName: card ? cardName(card) : "已解绑银行卡",
    bankSerial: card?.bankSerial,
    fundChannelAccounts: fund.code === cashFundCode ? [toCard] : [toCashAccount, toCard],
    fundCode: fund.code,
    fundName: fund.name,
    holdAssets: toAmount(ledger.value(position)),
    holdShare: toAmount(position.shares),
    usableShare: toAmount(ledger.usableShares(position)),
    tradeAccountNo: position.account,
    logo,
    smartAip: goal && { protocolNo: goal.protocolNo, smartAipIsNotStop: goal.isRunning },
  };
}

/** Returns a warning if some shares would cost the high fee for sales within 7 days, otherwise "". */
function dearSaleHint(fund: Fund, held: Position[]): string {
  const steps = redemptionSteps(fund);
  const [dearest] = steps;
  // Compares the steps themselves and not their rates, so `stepAt` has to return an element of
  // this same array. The first step must be the one for the shortest holding time.
  const isDear = ({ since }: { since: Day }) => stepAt(steps, daysBetween(since, today())) === dearest;
  // No warning if the fund has no steps or its first one is free. Otherwise a single recent lot in
  // any account is enough, and a rate of 0.015 is shown as "1.50%".
  if (!dearest?.rate || !held.some(({ lots }) => lots.some(isDear))) return "";
  return `您持有的部分份额不足7天，卖出将收取${(dearest.rate * 100).toFixed(2)}%的赎回费，是否继续卖出？`;
}

/** Returns how many yuan can still be paid out today by quick withdrawals (快速取现). */
function quickRest({ ledger }: Trader): number {
  // Adds up today's quick withdrawals from all accounts and funds, so the allowance is shared
  // between them and starts afresh each day.
  const paidOut = sum(ledger.entries, ({ order }) => {
    const counts = order.kind === "redemption" && order.quick && dayOf(order.at) === today();
    return counts ? toUnits(order.shares) : 0;
  });
  // Never negative: with an allowance of 10,000 and 4,000 paid out, 6,000 remain, and anything
  // paid beyond the allowance gives 0.
  return toAmount(Math.max(0, toUnits(QUICK_REDEMPTION_A_DAY) - paidOut));
}
