/*
 * Checks gestures and rotation of the charts in a real browser, where touches, scrolling and
 * layout really happen. The tests measure places on the screen before they act and poll
 * afterwards, because the app reacts with a delay.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, placeOf, touchscreenOf } from "./browser";

const app = appInBrowser();

function open(name: string, args: object): Promise<Page> {
  return app.open(`/?open=${name}&args=${encodeURIComponent(JSON.stringify(args))}`);
}

async function fingerOn(page: Page) {
  const touch = await touchscreenOf(page);
  return {
    press: (x: number, y: number) => touch("touchStart", { x, y }),
    async moveUp(x: number, from: number, to: number) {
      // Moves in steps of 10 without waiting for each reply. From 150 to 50, that makes ten moves,
      // at 150, 140 and so on down to 60.
      const moves = Array.from({ length: (from - to) / 10 }, (_, step) =>
        touch("touchMove", { x, y: from - step * 10 }),
      );
      await Promise.all(moves);
    },
    lift: () => touch("touchEnd"),
  };
}

test("a finger that first rests on a chart follows its line, and one that moves at once scrolls the page", async () => {
  const page = await open("GalleryPage", { section: "走势图" });
  const chart = page.getByRole("img", { name: "60个点" });
  const { x, y } = await placeOf(chart);
  // Measured anew at each call, relative to the window, so the value falls when the page scrolls
  // up.
  const top = async () => (await chart.boundingBox())?.y;
  const values = chart.getByText(/^\d\d-\d\d-\d\d$/);
  const labels = await values.count();
  const finger = await fingerOn(page);

  await finger.press(x + 150, y + 150);
  // The finger counts as resting once the chart adds the date of the touched point to those it
  // already shows. Moving earlier would scroll the page.
  await expect.poll(() => values.count()).toBe(labels + 1);
  await finger.moveUp(x + 150, y + 150, y + 50);
  expect(await top()).toBe(y);
  await finger.lift();
  await expect.poll(() => values.count()).toBe(labels);

  // All touches are sent at once. With pauses between them, as on a busy machine, the finger would count as resting.
  await Promise.all([finger.press(x + 150, y + 150), finger.moveUp(x + 150, y + 150, y + 50)]);
  await finger.lift();
  // The finger travels 90, but part of that may pass before scrolling begins, so more than 40 is
  // enough.
  await expect.poll(top).toBeLessThan(y - 40);
  expect(await values.count()).toBe(labels);
});

test("the landscape chart opens the page of fund managers in portrait, and is in landscape again afterwards", async () => {
  const page = await open("FundTrendChartPage", { code: "000003", name: "岚石", period: 4, points: [], markers: [] });
  // These texts are wider than high in every font, unless they are turned.
  const isUpright = async (text: string) => {
    const box = await page.getByText(text).first().boundingBox();
    return box && box.width > box.height;
  };
  const change = page.getByText("基金经理变更").first();
  await change.waitFor();
  await expect.poll(() => isUpright("基金经理变更")).toBe(false);
  // The chart lies over its labels and gets the tap, so it is the chart that must be ready, while
  // the place is the label's.
  const { x, y, width, height } = await placeOf(change, page.getByRole("img", { name: "走势图" }));
  await page.mouse.click(x + width / 2, y + height / 2);
  await page.getByText("历任基金经理").waitFor();
  await expect.poll(() => isUpright("历任基金经理")).toBe(true);
  await page.goBack();
  await change.waitFor();
  await expect.poll(() => isUpright("基金经理变更")).toBe(false);
});
