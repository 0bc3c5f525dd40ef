import { beforeEach, expect, test } from "vitest";
import { valuedFundCodes } from "@/core/config/specialFunds";
import { Lifetime } from "@/core/Lifetime";
import { success, worldAt } from "../../../../tests/world";
import { IndexValuation } from "./IndexValuation";
import { valuationLevelOf } from "./valuationLevels";

const world = worldAt(location.origin);
beforeEach(() => world.reset());

const [valuedFund = ""] = valuedFundCodes;
const valuationOf = async (code: string) => {
  const valuation = new IndexValuation(code, new Lifetime());
  const keepsPlace = valuation.isShown;
  await valuation.load();
  return { keepsPlace, isShown: valuation.isShown, percentile: valuation.point?.perPercent };
};

test.each([
  [[{ perPercent: 0 }, { perPercent: 0.5 }], 0],
  [[{ perPercent: 1 }], 1],
  [[{ perPercent: 1.2 }], undefined],
  [[{ perPercent: -0.1 }], undefined],
  [[{ perMin: 9.1 }], undefined],
  [[], undefined],
])("of the valuations %j the page shows %s", async (indexValueList, percentile) => {
  await world.reply({ path: "indexValue", body: success({ indexValueList }) });
  const isShown = percentile !== undefined;
  expect(await valuationOf(valuedFund)).toEqual({ keepsPlace: true, isShown, percentile });
});

test("after a failed request there is no card, and funds without a valuation send no request", async () => {
  await world.reply({ path: "indexValue", status: 500 });
  expect((await valuationOf(valuedFund)).isShown).toBe(false);
  expect(await valuationOf("000003")).toEqual({ keepsPlace: false, isShown: false, percentile: undefined });
  expect(await world.requests("indexValue")).toHaveLength(1);
});

test.each([
  [0, 0],
  [0.2, 0],
  [0.2000001, 1],
  [0.6, 2],
  [0.8, 3],
  [1, 4],
])("a percentile of %d is level %d", (percentile, level) => {
  expect(valuationLevelOf(percentile)).toBe(level);
});
