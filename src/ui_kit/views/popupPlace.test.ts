/*
 * Checks the popup's corner for the four sides, and at both edges of the screen.
 */
import { expect, test } from "vitest";
import { type PopupSide, popupPlace } from "./popupPlace";

const popup = { width: 160, height: 60 };

// At 10, "top" gives 10 - 30 - 50 = -70, raised to 0. At 300, "bottom" gives 270, lowered to 375 -
// 160 = 215.
test.each<[PopupSide, number, { left: number; top: number }]>([
  ["left", 200, { left: 35, top: 300 }],
  ["right", 200, { left: 305, top: 300 }],
  ["top", 200, { left: 120, top: 235 }],
  ["bottom", 200, { left: 170, top: 365 }],
  ["top", 10, { left: 0, top: 235 }],
  ["bottom", 300, { left: 215, top: 365 }],
])("puts a popup at the %s of an anchor at %d", (side, x, expected) => {
  expect(popupPlace(side, { x, y: 300, width: 100, height: 60 }, popup, 375, 5)).toEqual(expected);
});
