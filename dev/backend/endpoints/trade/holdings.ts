/*
 * Works out what an investor owns, as a summary of all assets and as the detail of one fund. Both
 * endpoints take the positions from the trader's ledger, narrow them down by group, fund or
 * seller, and give each selection to `figuresOf`, so totals and parts come from the same
 * calculation. The figures stay numbers until the reply is built, where they become text or
 * amounts. Nothing is stored here.
 */
import { cashFundCode } from "../../../../src/core/config/cashFunds";
import { lastPublishedDay, shortDay, today } from "../../calendar";
import type { Endpoints } from "../../endpoint";
import { fundFigures, fundNavWithTrade } from "../../funds/figures";
import { fundOf, isMoneyFund, tradeFlags } from "../../funds/funds";
import { riskFits } from "../../trading/clients";
import { type Figures, figuresOf } from "../../trading/figures";
import { goalHolding } from "../../trading/goals";
import { amountText, profitText, rateText, toAmount } from "../../trading/money";
import type { Position } from "../../trading/Position";
import { hasBoldPlan } from "../../trading/planStates";
import { type Trader, traderOf } from "../../trading/trader";
import { agencies, currentPlans, termsOf } from "../../world/Books";
import type { Fund } from "../../world/Fund";
import { tranchesOf } from "./rollFunds";

/** The fund house's own seller code. Other companies that sell its funds are in `agencies`. */
const DIRECT = "483";

export function registerHoldings({ get }: Endpoints): void {
  get("/holding/userHoldingSummary", (call) => {
    const trader = traderOf(call);
    const { fundGroup = "0", withHoldingFundInfoList } = call.params;
    // Kept unfiltered, because `groupItems` covers all groups whatever the request asks for. The
    // totals and fund lists follow the requested group.
    const held = trader.ledger.allPositions();
    const positions = held.filter(({ code }) => fundGroup === "0" || groupOf(trader.ledger.fund(code)) === fundGroup);
    const figures = figuresOf(trader.ledger, positions);
    // The cash fund's yields are part of the reply even if the user holds none of it.
    const { code, name, yearChange, sevenDayAnnualYield } = fundFigures(fundOf(call.world, cashFundCode));
    return {
      ...(withHoldingFundInfoList === "true" && fundLists(trader, positions)),
      userHoldingData: {
        holdingProfit: profitText(figures.holdingProfit),
        latestProfit: profitText(figures.latestProfit),
        navDate: lastPublishedDay(),
        totalHolding: amountText(figures.value),
        totalProfit: profitText(figures.totalProfit),
        updateState: figures.value > 0 ? `${shortDay(lastPublishedDay())}收益已更新` : "",
        notConfirmed: toAmount(figures.pendingMoney),
      },
      unMatchAipPlan: hasBoldPlan(call.world, trader.client),
      cashFundNavWithTrade: { code, name, yearChange, sevenDayAnnualYield },
      groupItems: groupsOf(trader, held),
    };
  });

  get("/holding/holdingFundDetail", (call) => {
    const trader = traderOf(call);
    const { ledger } = trader;
    const fund = fundOf(call.world, call.params.productCode);
    const positions = ledger.allPositions().filter(({ code }) => code === fund.code);
    const channels = channelsOf(positions);
    // With these flags, the buttons 买入 and 转换/卖出 work. For high-end products, they open web pages.
    const flags = { ...fundNavWithTrade(fund), ...(fund.highEnd && { purchasable: true, redeemable: true }) };
    // Without direct positions, these are the figures of an empty list. `thirdPartyOnly` is then
    // true, also for a fund that the user doesn't hold at all.
    const direct = figuresOf(ledger, channels.find(({ salerCode }) => salerCode === DIRECT)?.positions ?? []);
    return {
      channelFundDetails:
        channels.length > 0 ? channels.map((channel) => channelDetail(trader, fund, channel)) : undefined,
      fundCode: fund.code,
      fundName: fund.name,
      labels: fundFigures(fund).labels.slice(0, 1),
      hasAip: currentPlans(trader.books).some(({ code }) => code === fund.code),
      directHoldingAmount: toAmount(direct.value),
      thirdPartyOnly: direct.shares === 0,
      fundNavWithTrade: flags,
      rollFundDetails: tranchesOf(trader, fund),
    };
  });
}

/** Returns the assets by group: "1" cash account, "2" funds, "3" pension funds, "4" high-end products. */
function groupsOf({ ledger }: Trader, positions: Position[]) {
  return ["1", "2", "3", "4"].map((fundGroup) => {
    const members = positions.filter(({ code }) => groupOf(ledger.fund(code)) === fundGroup);
    const { value, latestProfit } = figuresOf(ledger, members);
    // A group without positions has no `holdingAssets`, which distinguishes it from a group whose
    // value is 0.
    return {
      fundGroup,
      holdingAssets: members.length > 0 ? toAmount(value) : undefined,
      latestProfit: toAmount(latestProfit),
    };
  });
}

/**
 * Puts each fund into exactly one group, so the groups add up to the total without counting
 * anything twice. The order of the checks matters: a high-end product stays in group "4" even if
 * its name contains 养老.
 */
function groupOf({ code, name, highEnd }: Fund): string {
  if (code === cashFundCode) return "1";
  if (highEnd) return "4";
  return name.includes("养老") ? "3" : "2";
}

/** Returns the held funds, with high-end products in a list of their own. */
function fundLists(trader: Trader, positions: Position[]) {
  // The lists are split by product, not by the requested group. With group "0" both can be filled,
  // and the cash account is then among the ordinary funds.
  const isHighEnd = ({ code }: Position) => trader.ledger.fund(code).highEnd !== undefined;
  return {
    holdingFundInfoList: heldFunds(
      trader,
      positions.filter((position) => !isHighEnd(position)),
    ),
    accreditedFundInfoList: heldFunds(trader, positions.filter(isHighEnd)).map((fund) => ({
      ...fund,
      accreditedLabel: "高端理财",
    })),
  };
}

/** Returns the held funds, the most valuable first. */
function heldFunds(trader: Trader, held: Position[]) {
  const { ledger } = trader;
  // Plans in other states are left out, so they don't give a fund the label 定投中.
  const runningPlans = currentPlans(trader.books).filter((plan) => termsOf(plan).state === "running");
  // A fund can have several positions, for different trade accounts or sellers. Unique codes make
  // sure that it gets one row with the sum of them.
  return [...new Set(held.map(({ code }) => code))]
    .map((code) => {
      const positions = held.filter((position) => position.code === code);
      // Calculated once here, because the filter, the sorting and the reply all need the figures.
      // A fund that was sold completely drops out, whereas one that was just bought stays, with 0
      // shares and its pending money.
      return { code, positions, figures: figuresOf(ledger, positions) };
    })
    .filter(({ figures }) => figures.shares !== 0 || figures.pendingMoney !== 0)
    .sort((one, two) => two.figures.value - one.figures.value)
    .map(({ code, positions, figures }) => ({
      code,
      name: ledger.fund(code).name,
      hasUpdateToday: true,
      holdingAssets: amountText(figures.value),
      ...profits(figures),
      toBeConfirmedAmount: amountText(figures.pendingMoney),
      updateState: `${shortDay(lastPublishedDay())}收益已更新`,
      channelLabel: positions.every(({ account }) => account in agencies) ? "第三方" : "",
      aipLabel: runningPlans.some((plan) => plan.code === code) ? "定投中" : "",
      matched: riskFits(trader.client, ledger.fund(code).riskLevel),
    }));
}

/**
 * The two rates have different bases: the holding profit is measured against the cost, the latest
 * profit against `valueBefore`. With a cost of 1000 and a value of 1050, the first rate comes from
 * 50 / 1000, which is 5%.
 */
function profits({ value, cost, latestProfit, valueBefore, holdingProfit }: Figures) {
  return {
    holdingProfit: profitText(holdingProfit),
    holdingProfitRate: rateText(value - cost, cost),
    latestProfit: profitText(latestProfit),
    latestProfitRate: rateText(latestProfit, valueBefore),
  };
}

/**
 * One seller's part of a fund. `channelsOf` drops sellers without positions, so `positions` has at
 * least one entry in the channels it returns.
 */
interface Channel {
  salerCode: string;
  salerName: string;
  positions: Position[];
}

/** Groups a fund's positions by seller, the fund house first. */
function channelsOf(positions: Position[]): Channel[] {
  // A position bought through another company has that seller's code as its account. An account
  // that isn't a key of `agencies` is therefore a direct one.
  const direct = positions.filter(({ account }) => !(account in agencies));
  return [
    { salerCode: DIRECT, salerName: "岚石直销", positions: direct },
    ...Object.entries(agencies).map(([salerCode, salerName]) => ({
      salerCode,
      salerName,
      positions: positions.filter(({ account }) => account === salerCode),
    })),
  ].filter((channel) => channel.positions.length > 0);
}

function channelDetail(trader: Trader, fund: Fund, { salerCode, salerName, positions }: Channel) {
  const { ledger, books } = trader;
  const figures = figuresOf(ledger, positions);
  // Asks for the method in force today, so a change that is still being confirmed doesn't show
  // yet.
  const type = ledger.dividendType(fund.code, today());
  const isDirect = salerCode === DIRECT;
  // These flags describe the fund, whoever sold it. Selling and converting also need the direct
  // channel, so `redeemable` and `convertible` have to stand after `...flags` in the reply to
  // override it.
  const flags = tradeFlags(fund);
  // The cost price is the average for one share: a cost of 1050 for 1000 shares gives "1.0500".
  // Without shares it is empty, which avoids a division by zero.
  return {
    salerCode,
    salerName,
    holdingAmount: amountText(figures.value),
    holdingPortion: amountText(figures.shares),
    availablePortion: amountText(figures.usableShares),
    holdingCostPrice: figures.shares > 0 ? (figures.cost / figures.shares).toFixed(4) : "",
    ...profits(figures),
    totalProfit: profitText(figures.totalProfit),
    toBeConfirmedAmount: amountText(figures.pendingMoney),
    dividendTypeCode: String(type),
    dividendTypeName: type === 1 ? "现金分红" : "红利再投资",
    netWorth: ledger.nav(fund.code).toFixed(4),
    netWorthDate: lastPublishedDay(),
    monetary: isMoneyFund(fund),
    investPlan: isDirect && Object.values(books.plans).some((plan) => plan.code === fund.code),
    labels: [],
    ...flags,
    redeemable: isDirect && flags.redeemable,
    convertible: isDirect && flags.convertible,
    smartHolding: goalHolding(trader, positions) ?? null,
  };
}
