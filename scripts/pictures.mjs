import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium } from "playwright-core";
import { installBrowser, root } from "./setup.mjs";

// Draws the app's pictures from the SVG files in static/images/sources/, if those have changed since the last time.

const images = join(root, "static/images");
const sources = join(images, "sources");
const list = join(sources, "drawn.json");

/** App icons must be PNG files in one size. All other pictures are drawn for three screen densities. */
function forms(source) {
  if (source.startsWith("app/")) return [{ path: source.replace(".svg", ".png"), scale: 1, format: "png" }];
  return [1, 2, 3].map((scale) => ({
    path: source.replace(".svg", scale === 1 ? ".webp" : `@${scale}x.webp`),
    scale,
    format: "webp",
    quality: 100,
  }));
}

/** Returns a hash of a drawing and of the files that it includes. */
function fingerprint(source) {
  const text = readFileSync(join(sources, source), "utf8");
  const hash = createHash("sha256").update(text);
  for (const [, part] of text.matchAll(/href="([^"#]+)"/g)) {
    hash.update(readFileSync(join(sources, dirname(source), part)));
  }
  return hash.digest("hex").slice(0, 16);
}

async function draw(page, source) {
  await page.goto(pathToFileURL(join(sources, source)).href);
  const size = await page.evaluate(() => {
    const { width, height } = document.documentElement;
    return { width: width.baseVal.value, height: height.baseVal.value };
  });
  await page.setViewportSize(size);
  const tools = await page.context().newCDPSession(page);
  await tools.send("Emulation.setDefaultBackgroundColorOverride", { color: { r: 0, g: 0, b: 0, a: 0 } });
  for (const { path, scale, ...format } of forms(source)) {
    const { data } = await tools.send("Page.captureScreenshot", { ...format, clip: { x: 0, y: 0, ...size, scale } });
    mkdirSync(dirname(join(images, path)), { recursive: true });
    writeFileSync(join(images, path), Buffer.from(data, "base64"));
  }
}

const before = existsSync(list) ? JSON.parse(readFileSync(list, "utf8")) : {};
const all = ["", "app/"].flatMap((folder) => readdirSync(join(sources, folder)).map((file) => folder + file));
const drawings = all.filter((file) => file.endsWith(".svg")).sort();
const now = Object.fromEntries(drawings.map((source) => [source, fingerprint(source)]));
const changed = drawings.filter((source) => now[source] !== before[source]);

if (changed.length > 0) {
  await installBrowser();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage();
  for (const source of changed) await draw(page, source);
  await browser.close();
  writeFileSync(list, `${JSON.stringify(now, null, 2)}\n`);
}
console.log(`${changed.length} pictures drawn`);
