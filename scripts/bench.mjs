import { createRequire } from "node:module";
import * as measure from "./bench/figures.mjs";
import { fundListScrolling, fundListSorting } from "./bench/fundList.mjs";
import { buildBytecode, bytecodeSize, phoneStart } from "./bench/phones.mjs";
import { buildBareApp, buildBarePages, buildReader } from "./bench/smallApps.mjs";
import { buildForBrowser } from "./build.mjs";
import { installBrowser, installPackages } from "./setup.mjs";

const table = { section: "表格" };
const fund = { code: "000003", name: "" };

/**
 * Each row has a figure's name and unit, what it is compared with, the largest allowed ratio of the two, and the
 * function that measures both. The limits are the largest ratios seen on a quiet machine plus a tenth, or plus one
 * frame. `npm run bench scrolling` measures only figures with that word in their name.
 */
const figures = [
  ["bytecode on a phone", "MB", "a bare app", 4.5, bytecodeSize],
  ["start on a phone", "ms", "a bare app", 8.5, phoneStart],
  ["first load of a browser", "KB", "a bare app", 5, measure.firstLoad],
  ["start in a browser", "ms", "a bare app", 2.2, measure.start],
  ["opening the first page after the tabs", "ms", "an empty page", 2, measure.firstPage],
  ["opening the next page", "ms", "an empty page", 2, measure.nextPage],
  ["opening a fund", "ms", "an empty page", 4.5, measure.fund],
  ["sorting and filtering 5,000 funds", "ms", "an empty page", 3.5, fundListSorting],
  ["scrolling 5,000 funds, longest frame", "ms", "a bare list", 1.5, fundListScrolling],
  ["scrolling a table, longest frame", "ms", "a bare list", 1.5, measure.scrolling("GalleryPage", table, "000002")],
  ["scrolling a fund, longest frame", "ms", "a bare list", 1.5, measure.scrolling("FundDetailPage", fund, "基金公告")],
  ["a finger on a chart, longest frame", "ms", "a bare line", 1.5, measure.chart],
  ["reading 5,000 funds into records", "ms", "JSON.parse", 3, measure.reading],
  ["memory after opening 50 pages", "MB", "before", 1.05, measure.memory],
];

installPackages();
await installBrowser();
buildForBrowser();

const require = createRequire(import.meta.url);
require("tsx/cjs");
const { serve } = require("../dev/server/serve.ts");
const { chromium } = await import("playwright-core");

const addressOf = async (build) => (await serve(0, build)).origin;
const apps = {
  app: await addressOf(),
  bare: await addressOf(buildBareApp()),
  pages: await addressOf(buildBarePages()),
  reader: await addressOf(buildReader()),
  bytecode: buildBytecode(),
};

console.log("\nIn Chromium with the processor slowed down four times, and JavaScript of a phone in Node.js\n");
const chosen = figures.filter(([name]) => name.includes(process.argv[2] ?? ""));
for (const [name, unit, beside, goal, measureBoth] of chosen) {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const [value, other] = await measureBoth({ ...apps, browser });
  await browser.close();
  const [measured, compared] = [value, other].map((number) => `${number.toFixed(number < 20 ? 1 : 0)} ${unit}`);
  const ratio = value / other;
  const result = `${ratio.toFixed(2)} × ${beside} (${measured}, ${compared})`;
  console.log(`${ratio <= goal ? "✓" : "✗"} ${name.padEnd(38)} ${result.padEnd(48)} goal: ${goal} ×`);
}
process.exit();
