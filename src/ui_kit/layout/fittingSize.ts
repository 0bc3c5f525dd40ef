import { scaled } from "./screen";

/**
 * Returns a font size for a text that must always fit, such as an amount. It is smaller on narrow screens, and for a
 * text with more than `characters`.
 */
export function fittingSize(size: number, text = "", characters = Number.POSITIVE_INFINITY): number {
  return Math.min(size, scaled(size)) * Math.min(1, characters / text.length);
}
