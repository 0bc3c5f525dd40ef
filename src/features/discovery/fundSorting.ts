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

/** Funds that rise or fall come first, then those that stand still, and last those without a value. */
export function sortByMovement<T>(funds: T[], changeOf: FigureOf<T>, order: "up" | "down"): T[] {
  const moving = funds.filter(changeOf);
  const still = funds.filter((fund) => changeOf(fund) === 0);
  const unknown = funds.filter((fund) => changeOf(fund) === undefined);
  return [...sortByFigure(moving, changeOf, order), ...still, ...unknown];
}

/** What is missing counts as 0. */
export function sortByFigure<T>(funds: T[], figureOf: FigureOf<T>, order: "up" | "down"): T[] {
  const direction = order === "up" ? -1 : 1;
  const rated = funds.map((fund) => ({ fund, rate: direction * (figureOf(fund) ?? 0) }));
  return rated.sort((one, other) => one.rate - other.rate).map(({ fund }) => fund);
}
