import { beforeEach, expect, test, vi } from "vitest";
import { EntranceItemVO } from "@/api/user/configuration";
import { transferData } from "@/core/store/preferences";
import { success, worldAt } from "../../tests/world";
import { filterBannerItems, loadBaseConfig } from "./baseConfig";

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset();
  await transferData.init();
});

test.each([
  ["2099-01-01 00:00:00", [], true],
  ["2020-01-01 00:00:00", [], false],
  ["2099-01-01 00:00:00", ["2.3.0"], false],
  ["2099-01-01 00:00:00", ["2.3", "2.3.1"], true],
  [null, [], true],
  ["soon", [], true],
])("a banner that ends at %s and is hidden in versions %j is shown: %s", (showDateEnd, notShowVersion, isShown) => {
  const item = EntranceItemVO.read({ showDateEnd, notShowVersion });
  expect(filterBannerItems([item], "2.3.0")).toHaveLength(isShown ? 1 : 0);
});

test("a reply replaces the stored blocks, and deletes those that it lacks", async () => {
  const kept = (name: string) => transferData.read(`qlo_baseConfig_${name}`, "");
  for (const name of ["home_float", "infosec"]) transferData.write(`qlo_baseConfig_${name}`, "{}");
  const ended = { name: "旧", showDateEnd: "2020-01-01 00:00:00" };
  const config = { attention_middle_my_app: { list: [ended] }, placementConfig: { timerDuration: 5 } };
  await world.reply({ path: "/third/app/globalConfig", times: 2, body: success(config) });
  loadBaseConfig();
  await vi.waitFor(() => expect([kept("myBanner"), kept("placement")]).toEqual(["[]", '{"timerDuration":5}']));
  expect([kept("home_float"), kept("infosec")]).toEqual(["", "{}"]);
});
