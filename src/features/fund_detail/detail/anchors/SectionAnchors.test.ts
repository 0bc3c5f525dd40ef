/*
 * Checks the anchors with a header that ends at 170 and parts that begin at 0, 180, 900 and 1100.
 */
import { expect, test } from "vitest";
import { SectionAnchors } from "./SectionAnchors";

function anchors(): SectionAnchors {
  const made = new SectionAnchors();
  made.placeHeader(170);
  for (const [tab, top] of [0, 180, 900, 1100].entries()) made.place(tab, top);
  return made;
}

test("the bar appears once the header is out of sight, and disappears when a part of the header is back", () => {
  const page = anchors();
  // The bar appears from 170 on and disappears at 170 - 48 = 122 or less. At 130 it therefore
  // stays, and at 100 it goes.
  const shown = [169, 170, 130, 100, 130].map((offset) => {
    page.follow(offset);
    return page.isBarShown;
  });
  expect(shown).toEqual([false, true, true, false, false]);
});

test("the tab of the visible part is active, and stays so while the page scrolls to another tab", () => {
  const page = anchors();
  page.follow(400);
  page.beginMove();
  // Offset 1000 would make tab 2 active, since 1000 + 49 is past 900, but a move is in progress.
  page.follow(1000);
  expect(page.active).toBe(1);
  page.follow(page.offsetOf(3));
  page.endMove();
  expect(page.active).toBe(3);
  page.follow(page.offsetOf(2));
  expect(page.active).toBe(2);
});

test("a tab whose part is missing scrolls to the next part", () => {
  const page = new SectionAnchors();
  page.placeHeader(170);
  page.place(1, 180);
  page.place(3, 1100);
  expect(page.offsetOf(2)).toBe(page.offsetOf(3));
});
