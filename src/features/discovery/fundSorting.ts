import type { SortOrder } from "@/ui_kit/lists/SortHeader";

export type SortColumn = "value" | "change" | "estimate" | "month";

/** Names with "Up" put the largest figure first, those with "Down" the smallest. */
export type FavoriteFundsSortType = "none" | `${SortColumn}${"Up" | "Down"}`;

/** Returns the order that the header of a column shows. */
export function orderOf(column: SortColumn, sort: FavoriteFundsSortType): SortOrder {
  if (sort === `${column}Up`) return "up";
  return sort === `${column}Down` ? "down" : "none";
}

type FigureOf<T> = (fund: T) => number | undefined;

/** The sort key of funds that haven't changed. It puts them behind all funds that have risen or fallen. */
const STILL = 1e6;
/**
 * The sort key of funds whose change is unknown. It puts them last. It can't be much larger, because `sortByRate` must
 * fit the fund's index into the same number.
 */
const UNKNOWN = 2e6;

/** Funds that have risen or fallen come first, then those that haven't changed, and last those without a value. */
export function sortByMovement<T>(funds: T[], changeOf: FigureOf<T>, order: "up" | "down"): T[] {
  const direction = directionOf(order);
  return sortByRate(funds, (fund) => {
    const change = changeOf(fund);
    if (change === undefined) return UNKNOWN;
    return change === 0 ? STILL : direction * change;
  });
}

/** Missing figures count as 0. */
export function sortByFigure<T>(funds: T[], figureOf: FigureOf<T>, order: "up" | "down"): T[] {
  const direction = directionOf(order);
  return sortByRate(funds, (fund) => direction * (figureOf(fund) ?? 0));
}

const directionOf = (order: "up" | "down") => (order === "up" ? -1 : 1);

/** Figures are sorted in steps of a ten-thousandth of a percentage point, finer than the screen shows them. */
const PRECISION = 1e4;

/**
 * Sorts funds by a figure. Each fund's figure and index are combined into one number, because sorting numbers is far
 * faster than comparing thousands of funds.
 */
function sortByRate<T>(funds: T[], rateOf: (fund: T) => number): T[] {
  const count = funds.length;
  const keys = funds.map((fund, place) => {
    const rate = Math.max(-UNKNOWN, Math.min(rateOf(fund), UNKNOWN));
    return Math.round(rate * PRECISION) * count + place;
  });
  const sorted = new Float64Array(keys).sort();
  return funds.map((_, place) => {
    const key = sorted[place] as number;
    return funds[((key % count) + count) % count] as T;
  });
}
