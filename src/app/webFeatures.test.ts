import { expect, test, vi } from "vitest";
import { investorAtHome } from "../../tests/investor";
import { openPages } from "../../tests/screen";
import { worldAt } from "../../tests/world";
import { featuresForWebPages } from "./webFeatures";
// Imported here, because a test would otherwise spend too much of its time on loading these modules.
import "@/api/trade/TradeApi";
import "@/features/trade";

const world = worldAt(location.origin);

test("a web page that is tapped twice begins one trade", async () => {
  await investorAtHome(world);
  const sale = { code: "000003", name: "岚石", redeemable: true, convertible: true };
  for (let tap = 0; tap < 2; tap++) featuresForWebPages.sellOrConvert(sale);
  await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "ShareSelectionPage"]));
  expect(await world.requests("/trade/applyRedeemConvert")).toHaveLength(1);
});
