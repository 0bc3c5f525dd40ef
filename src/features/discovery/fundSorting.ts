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

/** Behind all that rise or fall. */
const STILL = 1e9;
const UNKNOWN = 2e9;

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

function sortByRate<T>(funds: T[], rateOf: (fund: T) => number): T[] {
  const rated = funds.map((fund) => ({ fund, rate: rateOf(fund) }));
  return rated.sort((one, other) => one.rate - other.rate).map(({ fund }) => fund);
}
