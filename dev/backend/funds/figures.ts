import { lastPublishedDay } from "../calendar";
import type { Fund } from "../world/Fund";
import { isMoneyFund, statusOf, tradeFlags } from "./funds";
import { kinds } from "./kinds";
import { changeOver, latestNav } from "./netValues";

export const riskNames = ["低风险", "中低风险", "中风险", "中高风险", "高风险"];

const secondaryTypes: Record<number, string> = {
  10: "货币型",
  20: "债券型-纯债",
  21: "债券型-混债",
  30: "混合型-FOF",
  31: "混合型-偏股",
  32: "混合型-偏债",
  40: "指数型-股票",
  41: "指数型-债券",
  50: "另类投资-量化",
  51: "另类投资-商品",
  61: "QDII-股票",
  62: "QDII-混合",
  63: "QDII-另类",
  64: "QDII-债券",
  70: "高端理财",
};

/** Returns the figures that lists, the search, the watch list and trade pages show about a fund. */
export function fundFigures(fund: Fund) {
  const { code, name, riskLevel } = fund;
  const { type, fundType, secondaryFundType } = kinds[fund.kind];
  const latest = latestNav(fund);
  const isMoney = isMoneyFund(fund);
  return {
    code,
    name,
    type,
    fundType,
    secondaryFundType,
    riskLevel,
    cashFundCode: isMoney,
    label: secondaryTypes[secondaryFundType],
    labels: labelsOf(fund),
    // For a money fund, `value` is the daily profit of 10,000 shares, and `change` the yearly yield of the last 7 days.
    value: isMoney ? latest?.dailyYieldBp : latest?.nav,
    change: isMoney ? latest?.sevenDayAnnualYield : latest?.change,
    nav: latest?.nav,
    navDate: latest?.day,
    weekChange: changeOver(fund, "week"),
    monthChange: changeOver(fund, "month"),
    threeMonthChange: changeOver(fund, "threeMonths"),
    sixMonthChange: changeOver(fund, "sixMonths"),
    yearChange: changeOver(fund, "year"),
    threeYearChange: changeOver(fund, "threeYears"),
    fiveYearChange: changeOver(fund, "fiveYears"),
    ytdChange: changeOver(fund, "thisYear"),
    fromStartChange: changeOver(fund, "sinceStart"),
    sevenDayAnnualYield: latest?.sevenDayAnnualYield,
    dailyYieldBp: latest?.dailyYieldBp,
    fundStatus: statusOf(fund),
    ...tradeFlags(fund),
    updating: false,
    updateTime: `${lastPublishedDay()} 21:30:00`,
  };
}

/** Returns the record `fundNavWithTrade`, which many replies contain. */
export function fundNavWithTrade(fund: Fund) {
  const { riskLevel, cashFundCode, secondaryFundType, yearChange, sevenDayAnnualYield, fundStatus, updateTime } =
    fundFigures(fund);
  return {
    riskLevel,
    cashFundCode,
    ...tradeFlags(fund),
    // The app opens web pages for accredited investors when the user trades a product of type 2.
    pmsType: fund.highEnd ? 2 : 1,
    updateTime,
    secondaryFundType,
    yearChange,
    sevenDayAnnualYield,
    fundStatus,
  };
}

function labelsOf(fund: Fund): string[] {
  const labels = [secondaryTypes[kinds[fund.kind].secondaryFundType] ?? "", riskNames[fund.riskLevel] ?? ""];
  if (fund.holdingDays)
    labels.push(fund.rolling ? `滚动${fund.holdingDays}天` : `持有期${holdingTime(fund.holdingDays)}`);
  return labels;
}

export function holdingTime(days: number): string {
  if (days % 365 === 0) return `${days / 365}年`;
  return days % 30 === 0 && days >= 180 ? `${days / 30}个月` : `${days}天`;
}
