/*
 * Divides funds into tabs and names their finer types. Each tab is plain data: a title, a test
 * that picks its funds, and flags for the kinds of figures it has.
 */
import type { FundListItemVO } from "@/api/market/funds";

interface FundTypeTab {
  title: string;
  includes: (fund: FundListItemVO) => boolean;
  /** Whether the tab shows money-market funds, which have yields in place of net values. */
  isMoney?: boolean;
  hasEstimates?: boolean;
}

/**
 * A missing flag means that the fund is not a cash fund.
 */
export function isCashFund({ cashFundCode }: FundListItemVO): boolean {
  return cashFundCode === true;
}

/**
 * Cash funds are ruled out first, so one that also has type code 1 is under 货币类 but not under 股票类.
 */
const isOfType = (type: number) => (fund: FundListItemVO) => !isCashFund(fund) && fund.fundTypeCode === type;

const commonTabs: FundTypeTab[] = [
  { title: "全部基金", includes: () => true, hasEstimates: true },
  { title: "股票类", includes: isOfType(1), hasEstimates: true },
  { title: "债券类", includes: isOfType(2) },
  { title: "货币类", includes: isCashFund, isMoney: true },
];
const otherFunds: FundTypeTab = { title: "其他", includes: isOfType(3) };

/**
 * The extra tab goes last, so the positions of the common tabs stay the same whether or not it is
 * there.
 */
export function tabsFor(funds: FundListItemVO[]): FundTypeTab[] {
  return funds.some(otherFunds.includes) ? [...commonTabs, otherFunds] : commonTabs;
}

/** Returns the finer types of these funds, in the order in which they occur. */
export function secondaryTypesOf(funds: FundListItemVO[]): number[] {
  return [...new Set(funds.flatMap(({ secondaryFundType }) => secondaryFundType ?? []))];
}

const secondaryFundTypeNames: Record<string, string> = {
  "10": "货币型",
  "20": "债券型-纯债",
  "21": "债券型-混债",
  "30": "混合型-FOF",
  "31": "混合型-偏股",
  "32": "混合型-偏债",
  "40": "指数型-股票",
  "41": "指数型-债券",
  "50": "另类投资-量化",
  "51": "另类投资-商品",
  "52": "另类投资-REITs",
  "61": "国际(QDII)股票型基金",
  "62": "国际(QDII)混合型基金",
  "63": "国际(QDII)另类投资基金",
  "64": "国际(QDII)债券型基金",
  "0": "其他",
};

/**
 * Unknown types share the name of type 0.
 */
export function secondaryTypeName(type: number): string {
  return secondaryFundTypeNames[type] ?? "其他";
}
