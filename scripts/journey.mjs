import { buildForBrowser } from "./build.mjs";
import { installBrowser, installPackages, runPackage } from "./setup.mjs";

installPackages();
await installBrowser();
buildForBrowser();
runPackage("vitest", ["run", "--project", "journeys", ...process.argv.slice(2)]);
