import { addMonths, type Day, lastPublishedDay, today } from "../../calendar";
import { type Call, type Endpoints, pageOf } from "../../endpoint";
import { latestEstimate } from "../../funds/estimates";
import { fundFigures } from "../../funds/figures";
import { fundsOf, statusOf, tradeFlags } from "../../funds/funds";
import { managers } from "../../funds/managers";
import type { Fund } from "../../world/Fund";
import { foundManager } from "./managerReplies";

type Test = (fund: Fund) => boolean;

/** Endpoints for the list of all funds, the fund search, and the figures of several funds at once. */
export function registerLists({ get }: Endpoints): void {
  get("/market/fund/all", ({ world, params }) => {
    const tests: Test[] = [
      oneOf(params.fundStatusList, statusOf),
      oneOf(params.riskLevelList, (fund) => String(fund.riskLevel)),
      oneOf(params.periodTypeList, (fund) => ageGroup(fund.establishedOn)),
      (fund) => params.investPlanable !== "true" || tradeFlags(fund).investPlanable,
    ];
    const funds = openFunds(world.funds).filter((fund) => tests.every((fits) => fits(fund)));
    return {
      navUpdateDate: lastPublishedDay(),
      totalFundList: funds.map(listItem),
      types: ["全部基金", "股票类", "债券类", "货币类", "其他"].map((label, index) => ({ label, index })),
    };
  });

  get("/market/fund/listNavs", ({ world, params }) =>
    fundsOf(world.funds, params.productCodes?.split(",") ?? []).map(fundFigures),
  );

  get("/market/search", search);
}

/** Returns the funds that everybody may see: established ones and those in subscription, but no high-end products. */
export function openFunds(funds: Record<string, Fund>): Fund[] {
  return Object.values(funds).filter(
    (fund) => !fund.highEnd && (fund.establishedOn <= today() || tradeFlags(fund).subscribable),
  );
}

function listItem(fund: Fund) {
  const estimate = latestEstimate(fund);
  return { ...fundFigures(fund), estimatedNav: estimate?.nav, estimatedNavChange: estimate?.change };
}

/** Returns a function that tests whether a fund's value is in the comma-separated `filter`. "" accepts all funds. */
function oneOf(filter: string | undefined, keyOf: (fund: Fund) => string): Test {
  const wanted = filter?.split(",");
  return (fund) => !filter || wanted?.includes(keyOf(fund)) === true;
}

/** Returns "0" for funds of up to one year, "1" for up to three years, and "2" for older ones. */
function ageGroup(establishedOn: Day): string {
  if (establishedOn > addMonths(today(), -12)) return "0";
  return establishedOn > addMonths(today(), -36) ? "1" : "2";
}

function search({ world, params, origin }: Call) {
  const keyword = (params.keyword ?? "").trim().toUpperCase();
  const isHit = (...texts: string[]) => keyword !== "" && texts.some((text) => text.toUpperCase().includes(keyword));
  const funds = openFunds(world.funds).filter((fund) => isHit(fund.code, fund.name));
  return {
    productItems: pageOf(funds, params).map((fund) => {
      const { fundType, ...figures } = fundFigures(fund);
      return { ...figures, fundTypeCode: fundType };
    }),
    fundManagerItems: managers
      .filter((manager) => isHit(manager.name))
      .map((manager) => foundManager(manager, world.funds, origin)),
  };
}
