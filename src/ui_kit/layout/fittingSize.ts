import { scaled } from "./screen";

/**
 * The size of what must have its place on every screen, such as an amount. It is smaller on narrow ones, and where a text
 * is longer than its place was made for.
 */
export function fittingSize(size: number, text = "", characters = Number.POSITIVE_INFINITY): number {
  return Math.min(size, scaled(size)) * Math.min(1, characters / text.length);
}
