/*
 * Installs packages and browser, then runs type check, linter and all builds, and the tests last.
 */
import { buildForBrowser, buildForPhones, buildForSimulatedPhone } from "./build.mjs";
import { installBrowser, installPackages, runPackage } from "./setup.mjs";

installPackages();
await installBrowser();
runPackage("tsc", ["--noEmit"]);
runPackage("biome", ["check", "--error-on-warnings"]);
buildForBrowser();
buildForPhones();
buildForSimulatedPhone("android");
buildForSimulatedPhone("ios");
runPackage("vitest", ["run"]);
