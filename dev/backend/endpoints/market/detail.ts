/*
 * Answers the requests about one fund: its main page, overview, trading rules, stage gains, net
 * value history, and the charts of yields and estimates. `registerDetail` looks up the fund by
 * `productCode` and passes it to a function that builds the reply. These functions keep no state
 * of their own; they take figures from the modules under `funds` and `trading` and turn them into
 * the texts and field names of the reply. The main page and the narrower endpoints share helpers
 * such as `stageGains` and `historyRow`, so a change there shows in both.
 */
import { lastPublishedDay, momentOf } from "../../calendar";
import { type Call, type Endpoints, pageOf } from "../../endpoint";
import { estimatesOf, supportsEstimates } from "../../funds/estimates";
import { fundFigures, fundNavWithTrade, riskNames } from "../../funds/figures";
import { fundOf, isMoneyFund, numberOf } from "../../funds/funds";
import { holdingsOf } from "../../funds/holdings";
import { kinds } from "../../funds/kinds";
import {
  changeOver,
  dividendsOf,
  latestNav,
  type NetValue,
  netValuesOf,
  type Period,
  periodOf,
  startOf,
} from "../../funds/netValues";
import { newsAbout } from "../../funds/news";
import { rankOf, referenceIndex } from "../../funds/peers";
import { growthOfLastYear, levelsOfLastYear, profitChances, riskOf, valuationOf } from "../../funds/statistics";
import { ownRate, purchaseSteps } from "../../trading/fees";
import { dividendPaidOn } from "../../trading/settlement";
import type { Fund } from "../../world/Fund";
import { lockupText } from "../trade/documents";
import { currentManagers, managerTab } from "./managerReplies";
import { noticesOf } from "./notices";
import { ownHolding } from "./ownHoldings";
import { purchaseWay, tradingRules } from "./tradingRules";

/** How many days of the net value history the fund's page shows. */
const ROWS_OF_DETAIL = 5;

/** Endpoints about a single fund. */
export function registerDetail({ get }: Endpoints): void {
  // Wraps a reply function so that it gets the fund itself. The lookup runs on each request,
  // against that request's world, so changed data takes effect at once.
  const about = (answer: (fund: Fund, call: Call) => unknown) => (call: Call) =>
    answer(fundOf(call.world, call.params.productCode), call);

  get("/market/fund/detail", about(detail));
  get("/market/fund/overview", about(overview));
  get("/market/tradingRules", about(tradingRules));
  get(
    "/market/fund/fundStageGain",
    about((fund, { world }) => stageGains(world.funds, fund)),
  );
  get("/market/fund/profitChance", about(profitChances));
  get(
    "/market/fund/indexValue",
    about((fund) => ({ indexValueList: fund.kind === "index" ? [valuationOf(fund)] : [] })),
  );
  // Pages hold 50 rows unless the request says otherwise, so `pageNum=2` gives rows 51 to 100,
  // counted from the newest.
  get(
    "/market/fund/historyNetWorth",
    about((fund, { params }) => pageOf(newestFirst(fund), params, 50).map(historyRow)),
  );
  // The chart gets a hundredth of the stored yield, so 1.85 becomes 0.0185. The quotation and the
  // history rows pass the same figure on unscaled.
  get(
    "/market/fund/yields",
    about((fund, { params }) => series(fund, params.periodType, (value) => (value.sevenDayAnnualYield ?? 0) / 100)),
  );
  get(
    "/market/fund/profits",
    about((fund, { params }) => series(fund, params.periodType, (value) => value.dailyYieldBp ?? 0)),
  );
  get("/market/fund/navEstimateLineChart", about(estimateLine));
}

function detail(fund: Fund, call: Call) {
  const { world, origin } = call;
  // Without holdings, these become `undefined`, and `JSON.stringify` leaves them out of the reply.
  const { assetData, industryData, stockPercent, fundPercent, top10Stocks, top10Funds } =
    holdingsOf(world.funds, fund) ?? {};
  // The regular rate is sent only if it is above the lowest one: 1.5 and 0.15 give "1.50" and
  // "0.15", while equal rates leave `originTradeRate` empty.
  const { purchaseRate, lowestRate } = feesOf(fund);
  const notices = noticesOf(fund, origin);
  const bonuses = bonusesOf(fund);
  return {
    quotationData: quotation(fund),
    holdingData: ownHolding(call, fund),
    specialDataList: isMoneyFund(fund) ? [] : specialData(fund),
    stageGains: stageGains(world.funds, fund),
    historyNetWorth: newestFirst(fund).slice(0, ROWS_OF_DETAIL).map(historyRow),
    tradeRule: purchaseWay(fund),
    createDate: fund.establishedOn,
    fundScale: `${fund.scale.toFixed(2)}亿元`,
    managers: currentManagers(fund, world.funds, origin),
    labels: fundFigures(fund).labels,
    forumInfo: fund.buyers > 20_000 ? { boardId: numberOf(fund), hasUpdated: fund.buyers % 2 === 0 } : undefined,
    asset: assetData,
    industry: industryData,
    stockPercent,
    fundPercent,
    topStocks: top10Stocks,
    topFunds: top10Funds,
    newsInfoList: newsAbout(fund, origin, 3),
    rollProduct: fund.rolling ?? false,
    supportEstimate: supportsEstimates(fund),
    noticeData: notices[0],
    bonusData: bonuses[0],
    noticeDataList: notices.slice(0, 3),
    bonusDataList: bonuses.slice(0, 3),
    originTradeRate: purchaseRate > lowestRate ? purchaseRate.toFixed(2) : "",
    currentTradeRate: lowestRate.toFixed(2),
    havingTradeAccountNum: fund.buyers > 0 ? buyersText(fund.buyers) : "",
    lockupDesc: lockupText(fund),
  };
}

/** Returns the two main figures at the top of a fund's page, and the fund's labels. */
function quotation(fund: Fund) {
  // `latest` can be missing, hence the optional access below; the figures that depend on it are
  // then left out of the reply.
  const latest = latestNav(fund);
  // The sale label counts an eighth of the buyers: 80,000 buyers give 10,000, shown as "1.0万". At
  // exactly 60,000 there is no label yet.
  const more = {
    rightValueExt: latest?.day.slice(5),
    hotSale: fund.buyers > 60_000,
    saleLabel: fund.buyers > 60_000 ? `近一月${buyersText(fund.buyers / 8)}人关注` : "",
    fundNavWithTrade: fundNavWithTrade(fund),
    labels: fundFigures(fund).labels.map((text) => ({ text, textColor: "FFD19F68", bgColor: "FFFFFFFF" })),
  };
  if (isMoneyFund(fund)) {
    const { sevenDayAnnualYield: leftValue, dailyYieldBp } = latest ?? {};
    return { leftValue, leftLabel: "七日年化", rightValue: dailyYieldBp?.toFixed(4), rightLabel: "万份收益", ...more };
  }
  // `undefined` means that there is no figure for a whole year, so value and label both switch to
  // the time since the start. A change of 0 is a real figure and stays.
  const overAYear = changeOver(fund, "year");
  return {
    leftValue: overAYear ?? changeOver(fund, "sinceStart"),
    leftLabel: overAYear === undefined ? "成立以来涨跌幅" : "近一年涨跌幅",
    rightValue: latest?.nav.toFixed(4),
    rightLabel: "最新净值",
    ...more,
  };
}

/**
 * Sets the fund's risk figures over the last year beside those of its reference index. The daily
 * change has no counterpart, so its `otherValue` is empty.
 */
function specialData(fund: Fund) {
  const own = riskOf(growthOfLastYear(fund));
  const index = riskOf(levelsOfLastYear(referenceIndex(fund).sector));
  const latest = latestNav(fund);
  if (!latest) return [];
  return [
    { key: "日涨跌幅", usValue: `${latest.change.toFixed(2)}%`, otherValue: "" },
    { key: "波动率", usValue: `${own.volatility.toFixed(2)}%`, otherValue: `${index.volatility.toFixed(2)}%` },
    { key: "夏普比率", usValue: own.sharpeRatio.toFixed(2), otherValue: index.sharpeRatio.toFixed(2) },
    { key: "最大回撤", usValue: `${own.largestFall.toFixed(2)}%`, otherValue: `${index.largestFall.toFixed(2)}%` },
  ];
}

/**
 * The reply lists the stages in this order. The first text is the label shown, the second the key
 * by which `rankOf` selects the period.
 */
const stages: [name: string, period: Period][] = [
  ["近一周", "week"],
  ["近一月", "month"],
  ["近三月", "threeMonths"],
  ["近半年", "sixMonths"],
  ["近一年", "year"],
  ["今年来", "thisYear"],
  ["近三年", "threeYears"],
  ["近五年", "fiveYears"],
  ["成立以来", "sinceStart"],
];

function stageGains(funds: Record<string, Fund>, fund: Fund) {
  return stages.map(([stage, period]) => ({ stage, ...rankOf(funds, fund, period) }));
}

/**
 * `reverse` works in place, so this depends on `netValuesOf` handing out an array of its own on
 * each call.
 */
function newestFirst(fund: Fund): NetValue[] {
  return netValuesOf(fund).reverse();
}

function historyRow({ day, nav, cumulative, change, dailyYieldBp, sevenDayAnnualYield }: NetValue) {
  return { stage: day, unit: nav, addUp: cumulative, growthRate: change, dailyYieldBp, sevenDayAnnualYield };
}

/** Returns the line of a money fund's yield chart. For other funds, the line has no points. */
function series(fund: Fund, periodType: string | undefined, figureOf: (value: NetValue) => number) {
  // Days are written as "2026-03-17", so comparing them as text also puts them in order of time.
  // The first day of the period is included.
  const from = startOf(periodOf(periodType), lastPublishedDay(), fund);
  const days = isMoneyFund(fund) ? netValuesOf(fund).filter(({ day }) => day >= from) : [];
  return {
    seriesList: [
      { name: fund.name, events: [], data: days.map((value) => ({ x: value.day, y: figureOf(value), z: 0 })) },
    ],
  };
}

function estimateLine(fund: Fund) {
  const estimates = estimatesOf(fund);
  const latest = estimates?.points.at(-1);
  // Without estimates, or before the first point, the reply has just this flag and no chart.
  if (!estimates || !latest) return { estimatedNavUpdatable: false };
  // Points count minutes from midnight in China. Minute 570 on 2026-03-18 is 09:30 there, which is
  // 01:30 UTC.
  const timeOf = (minute: number) => momentOf(estimates.day, minute);
  return {
    estimatedNav: latest.nav,
    estimatedDate: timeOf(latest.minute),
    estimatedChange: latest.change,
    estimatedNavUpdatable: estimates.isUpdating,
    seriesList: [
      {
        name: fund.name,
        data: estimates.points.map(({ minute, change, nav }) => ({ x: clockTime(minute), y: change, z: nav })),
      },
    ],
  };
}

/**
 * Minute 905 becomes "15:05"; the padding keeps hours before ten at two digits.
 */
function clockTime(minute: number): string {
  return `${String(Math.floor(minute / 60)).padStart(2, "0")}:${String(minute % 60).padStart(2, "0")}`;
}

/** Returns the regular and the lowest purchase fee in percent. Payments from the cash account have the lowest fee. */
export function feesOf(fund: Fund): { purchaseRate: number; lowestRate: number } {
  // Rates are stored as fractions, so 0.015 becomes 1.5. The regular fee is that of the first
  // purchase step, or 0 if there are no steps.
  return { purchaseRate: (purchaseSteps(fund)[0]?.rate ?? 0) * 100, lowestRate: ownRate(fund, "cashAccount") * 100 };
}

/**
 * From 10,000 on, the number is given in units of 万 with one decimal, so 12,345 becomes "1.2万".
 * Rounding matters below that, because `quotation` passes an eighth of the buyers, which may be a
 * fraction.
 */
function buyersText(buyers: number): string {
  return buyers >= 10_000 ? `${(buyers / 10_000).toFixed(1)}万` : String(Math.round(buyers));
}

/**
 * Dividends are stated per ten shares: 0.05 per share becomes "0.500". The list is reversed, so
 * the entry that `detail` picks as `bonusData` is the last one of `dividendsOf`.
 */
function bonusesOf(fund: Fund) {
  return dividendsOf(fund)
    .map(({ day, perShare }) => ({
      registrationDate: day,
      exDividendDate: day,
      paymentDate: dividendPaidOn(day),
      tenDividend: (perShare * 10).toFixed(3),
    }))
    .reverse();
}

/**
 * Gives the full lists of notices and dividends, of which `detail` sends at most three each.
 */
function overview(fund: Fund, { world, origin }: Call) {
  return {
    archiveData: archive(fund),
    managerTabData: managerTab(fund, world.funds, origin),
    holding: holdingsOf(world.funds, fund),
    notices: noticesOf(fund, origin),
    bonus: bonusesOf(fund),
  };
}

function archive(fund: Fund) {
  const { type, managementRate, custodyRate } = kinds[fund.kind];
  const { name: index } = referenceIndex(fund);
  // The rows appear in the order of these keys, because `Object.entries` keeps the order in which
  // they are written.
  const lines = {
    基金全称: `${fund.portfolio.replace("岚石", "岚石基金管理有限公司")}型证券投资基金`,
    基金代码: fund.code,
    基金类型: type,
    成立日期: fund.establishedOn,
    最新规模: `${fund.scale.toFixed(2)}亿元`,
    基金管理人: "岚石基金管理有限公司",
    基金托管人: "江汉银行股份有限公司",
    管理费率: `${managementRate.toFixed(2)}%/年`,
    托管费率: `${custodyRate.toFixed(2)}%/年`,
  };
  // `data` holds the short rows, `expands` the longer passages under their own titles.
  return {
    data: Object.entries(lines).map(([title, value]) => ({ title, value })),
    expands: [
      {
        title: "投资目标",
        value: "在严格控制投资组合风险的前提下，通过积极主动的资产配置与精选个券，力争为持有人创造长期稳定的回报。",
      },
      {
        title: "业绩比较基准",
        value: `${index}收益率×80%+银行活期存款利率（税后）×20%`,
      },
      {
        title: "风险收益特征",
        value: `本基金为${type}基金，风险等级为${riskNames[fund.riskLevel]}。基金有风险，投资需谨慎。`,
        expandLines: 2,
      },
    ],
  };
}
