import { createRequire } from "node:module";
import {
  chartFigure,
  firstOpeningFigure,
  fundFigure,
  pageFigures,
  readingFigure,
  scrollFigures,
  startFigures,
} from "./bench/figures.mjs";
import { fundListFigures } from "./bench/fundList.mjs";
import { buildBareApp, buildReader } from "./bench/smallApps.mjs";
import { buildForBrowser } from "./build.mjs";
import { installBrowser, installPackages } from "./setup.mjs";

installPackages();
await installBrowser();
buildForBrowser();

const require = createRequire(import.meta.url);
require("tsx/cjs");
const { serve } = require("../dev/server/serve.ts");
const { chromium } = await import("playwright-core");

const { origin: app } = await serve(0);
const { origin: bare } = await serve(0, buildBareApp());
const { origin: reader } = await serve(0, buildReader());
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const figures = [
  ...(await startFigures(browser, app, bare)),
  await firstOpeningFigure(browser, app),
  ...(await pageFigures(browser, app)),
  await fundFigure(browser, app),
  ...(await scrollFigures(browser, app)),
  await chartFigure(browser, app),
  ...(await fundListFigures(browser, app)),
  await readingFigure(browser, reader),
];
await browser.close();

const rows = [
  ["", "figure", "measured", "to reach"],
  ...figures.map(({ name, value, target, isReached }) =>
    target ? [isReached ? "✓" : "✗", name, value, target] : ["", name, value, ""],
  ),
];
const widths = rows[0].map((_, column) => Math.max(...rows.map((row) => row[column].length)));
console.log("\nThe exported app in Chromium, the processor slowed down four times\n");
for (const row of rows) console.log(row.map((cell, column) => cell.padEnd(widths[column])).join("  "));
process.exit();
