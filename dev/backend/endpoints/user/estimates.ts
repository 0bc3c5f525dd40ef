/*
 * Serves the latest estimated net values of funds and their yields over a period. Both endpoints
 * leave out funds for which they have nothing to tell, so a reply can be shorter than the request
 * and has to be matched by fund code, not by position.
 */
import type { Endpoints } from "../../endpoint";
import { latestEstimate } from "../../funds/estimates";
import { fundsOf } from "../../funds/funds";
import { changeOver, periodOf } from "../../funds/netValues";

export function registerEstimates({ get, post }: Endpoints): void {
  get("/market/fund/navEstimate", ({ world, params }) =>
    fundsOf(world.funds, params.productCodes?.split(",") ?? []).flatMap((fund) => {
      // An empty array adds nothing in `flatMap`, so a fund without an estimate disappears from
      // the reply.
      const estimate = latestEstimate(fund);
      if (!estimate) return [];
      return {
        productCode: fund.code,
        estimatedNavDate: estimate.time,
        estimatedNav: estimate.nav,
        estimatedChange: estimate.change,
        estimatedNavUpdatable: estimate.isUpdating,
      };
    }),
  );

  post("/market/fund/productIndicators", ({ world, body }) => {
    const items = body.list as { code: string; periodType: string }[];
    return items.flatMap(({ code, periodType }) => {
      const fund = world.funds[code];
      if (!fund) return [];
      return { code, type: "YIELD", value: changeOver(fund, periodOf(periodType)) };
    });
  });
}
