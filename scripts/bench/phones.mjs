import { statSync } from "node:fs";
import { createRequire } from "node:module";
import { buildForSimulatedPhone, compileForPhone } from "../build.mjs";
import { byTurns } from "./figures.mjs";
import { BARE_APP } from "./smallApps.mjs";

/** Builds the app, and a minimal app to compare it with, for Android. Returns the paths of their bytecode files. */
export function buildBytecode() {
  buildForSimulatedPhone("android");
  return [compileForPhone("android", "index.ts", "shipped"), compileForPhone("android", BARE_APP, "bare")];
}

/** Returns the sizes of the app's bytecode and of the minimal app's, in megabytes. */
export function bytecodeSize({ bytecode }) {
  return bytecode.map((file) => statSync(file).size / 1024 / 1024);
}

/** Measures the time from a start of the JavaScript until the tabs are shown, on the simulated phone of the tests. */
export async function phoneStart({ app: origin }) {
  const require = createRequire(import.meta.url);
  const { Phone } = require("../../tests/phone/Phone.ts");
  const { investorWithPhone } = require("../../tests/phone/investor.ts");
  const phone = await investorWithPhone({ system: "android", origin });
  const barePhone = await Phone.switchOn({ system: "android", origin, bundle: "bare" });
  const start = async (started, shown) => {
    const begin = performance.now();
    started.restartApp();
    while (!started.display.text.includes(shown)) await started.wait(1);
    return performance.now() - begin;
  };
  return byTurns(
    () => start(phone, "我的"),
    () => start(barePhone, "橙舟"),
  );
}
