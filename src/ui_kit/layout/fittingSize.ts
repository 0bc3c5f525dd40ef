import { scaled } from "./screen";

/**
 * Returns a font size at which a text, such as an amount, fits on one line. The size is smaller on narrow screens, and
 * for a text of more than `characters` characters.
 */
export function fittingSize(size: number, text = "", characters = Number.POSITIVE_INFINITY): number {
  return Math.min(size, scaled(size)) * Math.min(1, characters / text.length);
}
