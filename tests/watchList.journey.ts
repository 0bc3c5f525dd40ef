import type { Locator, Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, placeOf, press, touchscreenOf } from "./browser";

const app = appInBrowser();

const inView = { visible: true };

/** Waits until these are the first four fund codes in view, from the top down. */
const shows = (page: Page, codes: string) => expect.poll(() => funds(page)).toBe(codes);

async function funds(page: Page): Promise<string> {
  const codes = await page
    .getByText(/^\d{6}$/)
    .filter(inView)
    .all();
  const places = await Promise.all(
    codes.map(async (code) => ({ text: await code.innerText(), box: await code.boundingBox() })),
  );
  return places
    .sort((one, other) => (one.box?.y ?? 0) - (other.box?.y ?? 0))
    .map(({ text }) => text)
    .slice(0, 4)
    .join(" ");
}

/** Drags an element with a finger, `distance` pixels down. */
async function drag(page: Page, what: Locator, distance: number): Promise<void> {
  const place = await placeOf(what);
  const [x, y] = [place.x + 10, place.y + 10];
  const touch = await touchscreenOf(page);
  await touch("touchStart", { x, y });
  for (let step = 1; step <= 10; step++) {
    await touch("touchMove", { x, y: y + (distance * step) / 10 });
    await page.waitForTimeout(20);
  }
  await touch("touchEnd");
}

test("a watch list that is rearranged on one phone changes on the other phone too", async () => {
  const one = await app.open("/?open=WatchListPage", { uid: 10001 });
  const other = await app.open("/?open=WatchListPage", { uid: 10001 });
  for (const phone of [one, other]) await shows(phone, "000285 000013 000101 000261");

  await one.getByText("000101").click({ delay: 800 });
  await press(one, "编辑");
  await one.getByText("编辑自选").waitFor();
  await drag(one, one.getByLabel("拖动").first(), 125);
  await shows(one, "000013 000101 000285 000261");
  // A drag beside the handle only scrolls.
  await drag(one, one.getByText("000261").filter(inView), -60);
  await one.getByRole("checkbox").filter({ hasText: "000261" }).click();
  await press(one, "删除(1)");
  await press(one, "完成");
  await shows(one, "000013 000101 000285 000265");

  await drag(other, other.getByText("000013"), 200);
  await shows(other, "000013 000101 000285 000265");
});
