import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium } from "playwright-core";
import { installBrowser, root } from "./setup.mjs";

// Draws static/images/sources/*.svg as static/images/*.webp in three densities; those that haven't changed stay.

const images = join(root, "static/images");
const sources = join(images, "sources");
const list = join(sources, "drawn.json");
const QUALITY = 100;
const densities = { 1: "", 2: "@2x", 3: "@3x" };

/** Of a source and of the parts that it shows. */
function fingerprint(source) {
  const text = readFileSync(join(sources, source), "utf8");
  const hash = createHash("sha256").update(text);
  for (const [, part] of text.matchAll(/href="(parts\/[^"]+)"/g)) hash.update(readFileSync(join(sources, part)));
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
  for (const [density, suffix] of Object.entries(densities)) {
    const clip = { x: 0, y: 0, ...size, scale: Number(density) };
    const { data } = await tools.send("Page.captureScreenshot", { format: "webp", quality: QUALITY, clip });
    writeFileSync(join(images, source.replace(".svg", `${suffix}.webp`)), Buffer.from(data, "base64"));
  }
}

const before = existsSync(list) ? JSON.parse(readFileSync(list, "utf8")) : {};
const now = Object.fromEntries(
  readdirSync(sources)
    .filter((file) => file.endsWith(".svg"))
    .sort()
    .map((file) => [file, fingerprint(file)]),
);
const changed = Object.keys(now).filter((file) => now[file] !== before[file]);

if (changed.length > 0) {
  await installBrowser();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage();
  for (const source of changed) await draw(page, source);
  await browser.close();
  writeFileSync(list, `${JSON.stringify(now, null, 2)}\n`);
}
console.log(`${changed.length} pictures drawn`);
