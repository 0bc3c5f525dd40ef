import type { SortOrder } from "@/ui_kit/lists/SortHeader";

export type SortColumn = "value" | "change" | "estimate" | "month";

/** Up puts the largest value first, Down the smallest. */
export type FavoriteFundsSortType = "none" | `${SortColumn}${"Up" | "Down"}`;

/** What the head of a column shows. */
export function orderOf(column: SortColumn, sort: FavoriteFundsSortType): SortOrder {
  if (sort === `${column}Up`) return "up";
  return sort === `${column}Down` ? "down" : "none";
}

type FigureOf<T> = (fund: T) => number | undefined;

/** Funds that stand still come behind all that rise or fall. */
const STILL = 1e6;
/** No rate counts for more: beside a larger one there would be no room for the fund's place. */
const UNKNOWN = 2e6;

/** Funds that rise or fall come first, then those that stand still, and last those without a value. */
export function sortByMovement<T>(funds: T[], changeOf: FigureOf<T>, order: "up" | "down"): T[] {
  const direction = directionOf(order);
  return sortByRate(funds, (fund) => {
    const change = changeOf(fund);
    if (change === undefined) return UNKNOWN;
    return change === 0 ? STILL : direction * change;
  });
}

/** What is missing counts as 0. */
export function sortByFigure<T>(funds: T[], figureOf: FigureOf<T>, order: "up" | "down"): T[] {
  const direction = directionOf(order);
  return sortByRate(funds, (fund) => direction * (figureOf(fund) ?? 0));
}

const directionOf = (order: "up" | "down") => (order === "up" ? -1 : 1);

/** Rates are told apart to so many parts of one per cent, which is more than anybody sees. */
const PRECISION = 1e4;

/** Thousands of plain numbers are sorted far faster than funds that a function compares, so each carries its fund's place. */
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
