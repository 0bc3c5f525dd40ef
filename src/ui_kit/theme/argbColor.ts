const ARGB = /^([\da-f]{2})?([\da-f]{6})$/i;

/** Converts a colour of the back-end, which puts the opacity first: "FF3E5CD7" → "#3E5CD7FF" */
export function argbColor(digits: string | undefined, otherwise: string): string {
  const [, alpha = "", rgb] = digits?.match(ARGB) ?? [];
  return rgb ? `#${rgb}${alpha}` : otherwise;
}
