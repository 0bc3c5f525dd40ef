/*
 * Checks which stored advert the start shows, and how a refresh changes what is stored. The tests
 * write adverts straight into the preferences, let a simulated server answer, and read the result
 * through `loadSplashAd`, as the app does.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { transferData } from "@/core/store/preferences";
import { success, worldAt } from "../../../tests/world";
import { loadSplashAd, refreshSplashAds } from "./splashAds";

const world = worldAt(location.origin);
const HOUR = 3_600_000;
const now = Date.now();
/**
 * An hour on either side of `now` keeps the time that passes during a test from changing the
 * result.
 */
const running = { beginImg: "a.png", beginStatus: "EFFECTIV_ING", startTime: now - HOUR, endTime: now + HOUR };
const waiting = { beginImg: "b.png", beginStatus: "WAIT_EFFECT", startTime: now + HOUR, endTime: now + 2 * HOUR };

/**
 * Objects are stored as JSON and strings as they are, which lets a test store text that can't be
 * parsed. Both keys are written each time.
 */
function store(now_: object | string, future: object | string = ""): void {
  const textOf = (value: object | string) => (typeof value === "string" ? value : JSON.stringify(value));
  transferData.write("now_splash_data", textOf(now_));
  transferData.write("future_splash_data", textOf(future));
}

beforeEach(async () => {
  await world.reset();
  await transferData.init();
});

describe("the start shows", () => {
  // Each row after the first breaks one condition: the status, the start, the end, or the record
  // itself.
  test.each([
    ["a running advert", running, true],
    ["one that hasn't begun", { ...running, startTime: now + HOUR }, false],
    ["one that has ended", { ...running, endTime: now - 1 }, false],
    ["one that waits", { ...running, beginStatus: "WAIT_EFFECT" }, false],
    ["one without an end", { ...running, endTime: null }, false],
    ["one that can't be read", "{", false],
    ["nothing", "", false],
  ])("%s: %s", (_, advert, isShown) => {
    store(advert);
    expect(loadSplashAd() !== undefined).toBe(isShown);
  });
});

describe("a refresh", () => {
  async function pictureAfter(fetched: object): Promise<string | undefined> {
    await world.reply({ path: "/config/deploy/beginPage", ...fetched });
    await refreshSplashAds();
    return loadSplashAd()?.beginImg;
  }
  // `refreshSplashAds` catches the failed request, so only its local steps, dropping and
  // promoting, can affect the result.
  const failed = { status: 500 };

  test("keeps the running advert while the next one waits", async () => {
    store(running, waiting);
    expect(await pictureAfter(failed)).toBe("a.png");
  });

  // The waiting advert replaces `a.png` although that one is still running. Its status must change
  // too, since `loadSplashAd` accepts only "EFFECTIV_ING".
  test("puts the waiting advert in place once its time has begun", async () => {
    store(running, { ...waiting, startTime: now - 1 });
    expect(await pictureAfter(failed)).toBe("b.png");
    expect(transferData.read("future_splash_data", "")).toBe("");
  });

  // Each advert with a picture overwrites the one before: `c.png`, then `d.png`. The third has no
  // picture and is skipped.
  test("stores the last advert that has a picture, and deletes it after an empty reply", async () => {
    const adverts = [
      { ...running, beginImg: "c.png" },
      { ...running, beginImg: "d.png" },
      { ...running, beginImg: "" },
    ];
    expect(await pictureAfter({ body: success(adverts) })).toBe("d.png");
    expect(await pictureAfter({ body: success([]) })).toBeUndefined();
  });
});
