import type { Endpoints } from "../../endpoint";
import { createFunds, type Fund } from "../../funds/funds";
import { registerDetail } from "./detail";
import { registerHome } from "./home";
import { registerLists } from "./lists";
import { registerNewIssues } from "./newIssues";

export { fundOf } from "../../funds/funds";

export interface MarketWorld {
  /** By fund code. */
  funds: Record<string, Fund>;
  /** The adverts of the launch page, as the app gets them. */
  adverts: { beginImg?: string; [key: string]: unknown }[];
  /** What the newest version of the app is said to be. */
  appVersion: Record<string, unknown>;
}

export function createMarketWorld(): MarketWorld {
  return {
    funds: createFunds(),
    adverts: [],
    appVersion: {
      version: "2.3.0",
      buildNumber: "230",
      infoContext: "1. 持仓页面加载更快\n2. 修复了一些已知问题",
      isRequire: 1,
      agreePolicyVersion: 1,
    },
  };
}

export function registerMarket(endpoints: Endpoints): void {
  registerHome(endpoints);
  registerLists(endpoints);
  registerDetail(endpoints);
  registerNewIssues(endpoints);
}
