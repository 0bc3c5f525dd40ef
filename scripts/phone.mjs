import { buildForSimulatedPhone } from "./build.mjs";
import { installBrowser, installPackages, runPackage } from "./setup.mjs";

const words = process.argv.slice(2);

installPackages();
// Without arguments show.ts only prints how it is used, and needs neither a browser nor a build.
if (words.length > 0) {
  await installBrowser();
  buildForSimulatedPhone(words.includes("ios") ? "ios" : "android");
}
runPackage("tsx", ["tests/phone/show.ts", ...words]);
