import { buildForBrowser } from "./build.mjs";
import { installPackages, runPackage } from "./setup.mjs";

installPackages();
buildForBrowser();
runPackage("tsx", ["dev/server/main.ts"]);
