import { scaled } from "./screen";

/**
 * The size of a text that must not be cut, such as an amount. It is smaller on narrow screens, and where the text is
 * longer than its place was made for.
 */
export function fittingSize(size: number, text = "", characters = Number.POSITIVE_INFINITY): number {
  return Math.min(size, scaled(size)) * Math.min(1, characters / text.length);
}
