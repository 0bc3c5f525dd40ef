/*
 * Opens each drawing in a browser, freezes its animations at one moment after another and pipes a
 * PNG screenshot of each moment into ffmpeg, which writes an MP4 of the same name. One drawing is
 * finished before the next is opened, as all share one page.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { readdirSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium } from "playwright-core";
import { installBrowser, root } from "./setup.mjs";

// Turns the animated drawings in static/images/sources/videos/ into videos that repeat seamlessly. Needs ffmpeg.

const sources = join(root, "static/images/sources/videos");
const SECONDS = 4;
const RATE = 25;
const SIDE = 320;
const DENSITY = 2;

function encoder(target) {
  const input = ["-f", "image2pipe", "-framerate", String(RATE), "-c:v", "png", "-i", "-"];
  const picture = ["-vf", "scale=out_color_matrix=bt709:out_range=tv,format=yuv420p", "-color_range", "tv"];
  const colours = ["-colorspace", "bt709", "-color_primaries", "bt709", "-color_trc", "bt709"];
  const output = ["-c:v", "libx264", "-preset", "veryslow", "-crf", "25", "-movflags", "+faststart", target];
  return spawn("ffmpeg", ["-y", "-loglevel", "error", ...input, ...picture, ...colours, ...output], {
    stdio: ["pipe", "inherit", "inherit"],
  });
}

/** Shows all animations as they look this many milliseconds after their start. */
function showMoment(milliseconds) {
  // This runs inside the page, so it can't use the script's constants.
  for (const animation of document.getAnimations()) {
    animation.pause();
    animation.currentTime = milliseconds;
  }
}

await installBrowser();
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const page = await browser.newPage({ viewport: { width: SIDE, height: SIDE }, deviceScaleFactor: DENSITY });
for (const source of readdirSync(sources)) {
  await page.goto(pathToFileURL(join(sources, source)).href);
  const encoding = encoder(join(root, "static/images", source.replace(".svg", ".mp4")));
  for (let frame = 0; frame < SECONDS * RATE; frame++) {
    // Starts at 4000 ms, so delays shorter than that are over. The last of 100 frames shows 7960
    // ms; the next would be 8000 ms, which looks like the first if the animation repeats every 4
    // seconds.
    await page.evaluate(showMoment, (SECONDS + frame / RATE) * 1000);
    encoding.stdin.write(await page.screenshot());
  }
  // The end of the input tells ffmpeg that no frame follows.
  encoding.stdin.end();
  await once(encoding, "close");
  console.log(source);
}
await browser.close();
