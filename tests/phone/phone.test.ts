import { afterAll, beforeAll, expect, test } from "vitest";
import { serve } from "../../dev/server/serve";
import { investorWithPhone } from "./investor";
import { misplaced } from "./misplaced";

let world: Awaited<ReturnType<typeof serve>>;

beforeAll(async () => {
  world = await serve(0);
});
afterAll(() => {
  world.server.closeAllConnections();
  world.server.close();
});

test.each(["android", "ios"] as const)("every page opens on %s, and lies there as it was drawn", async (system) => {
  const phone = await investorWithPhone({ system, origin: world.origin });
  const atHome = misplaced(phone.display);
  const faults = [...phone.takeReports(), ...atHome].map((fault) => `HomePage: ${fault}`);
  for (const [page, examples] of phone.app.pages()) {
    for (let example = 0; example < examples; example++) {
      await phone.app.open(page, example);
      await phone.wait(1000);
      const found = [...phone.takeReports(), ...misplaced(phone.display).filter((fault) => !atHome.includes(fault))];
      if (phone.display.text.includes("页面打开失败")) found.push("can't be opened");
      faults.push(...found.map((fault) => `${page} ${example + 1}: ${fault}`));
      phone.app.closeAll();
      await phone.wait(500);
    }
  }
  expect(faults).toEqual([]);

  phone.restartApp();
  await phone.sees("持仓总资产");
});
