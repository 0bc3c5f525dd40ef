import type { UserHoldingSummaryVO } from "@/api/trade/holdings";
import { cashFundCode } from "@/core/config/cashFunds";
import { openWebPage, tradePages } from "@/web/webPages";

/** A group of products, such as 养老产品, with the user's assets in it. */
export interface FundGroup {
  code: string;
  label: string;
  /** In yuan. `undefined` if the user holds nothing in the group, or if that is unknown. */
  amount?: string;
  /** Shown if there is no amount. */
  whenMissing: "--" | "未持仓";
  latestProfit?: number;
}

interface GroupPage {
  label: string;
  path: string;
  title?: string;
}

const groups: Record<string, GroupPage> = {
  "1": { label: "泉钱袋", path: `CurrencyWallet?code=${cashFundCode}&fullscreen=true` },
  "2": { label: "基金产品", path: "FundInfo?fundGroup=2", title: "基金产品" },
  "3": { label: "养老产品", path: "FundInfo?fundGroup=3", title: "养老产品" },
  "4": { label: "高端理财", path: "FundInfo?fundGroup=4", title: "高端理财" },
};

const labelOf = (code: string) => groups[code]?.label ?? "";

/** Returns what to show until the amounts are loaded: the groups with these codes, or all groups by default. */
export function awaitedGroups(codes = Object.keys(groups)): FundGroup[] {
  return codes.map((code) => ({ code, label: labelOf(code), whenMissing: "--" }));
}

const noAmounts = ["--", "0.00"];

export function fundGroupsOf({ groupItems = [] }: UserHoldingSummaryVO): FundGroup[] {
  return groupItems.map(({ fundGroup = "", holdingAssets, latestProfit }) => ({
    code: fundGroup,
    label: labelOf(fundGroup),
    amount: noAmounts.includes(holdingAssets) ? undefined : holdingAssets,
    whenMissing: "未持仓",
    latestProfit,
  }));
}

export function openFundGroup({ code }: FundGroup): void {
  const group = groups[code];
  if (group) openWebPage(tradePages + group.path, group.title);
}

export function openAllHoldings(): void {
  openWebPage(`${tradePages}HybirdHoldingDetail`);
}
