import { buildForBrowser, buildForPhones, buildForPlayedPhone } from "./build.mjs";
import { installBrowser, installPackages, runPackage } from "./setup.mjs";

installPackages();
await installBrowser();
runPackage("tsc", ["--noEmit"]);
runPackage("biome", ["check", "--error-on-warnings"]);
buildForBrowser();
buildForPhones();
buildForPlayedPhone("android");
buildForPlayedPhone("ios");
runPackage("vitest", ["run"]);
