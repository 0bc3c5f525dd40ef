import { Field, list, type RecordOf, record, text, truth } from "@/core/record";
import { type WatchListItem, watchListItemOf } from "@/core/store/recordAdapters";

const KeptFund = new Field<WatchListItem>((value) => watchListItemOf(value as WatchListItem), watchListItemOf);

/** What a user changed in a list since the back-end last agreed to it. */
export const ListChanges = record({
  /** Codes of the funds that were put in, and of those that were taken out. */
  added: list(text).or([]),
  removed: list(text).or([]),
  /** A new order alone is a change too. */
  isUnsent: truth.or(false),
  /** The list that they led to, once it is out of sight. */
  list: list(KeptFund).leftOut(),
});
export type ListChanges = RecordOf<typeof ListChanges>;

export const noChanges: ListChanges = { added: [], removed: [], isUnsent: false };

/** The same funds with times that keep them in this order. */
export function inOrder(funds: WatchListItem[]): WatchListItem[] {
  const now = Date.now();
  return funds.map((fund, index) => ({ ...fund, createTime: now + funds.length - index }));
}

/** Whether the funds, their order and all that is known of them are the same. */
export function isSameList(one: WatchListItem[], other: WatchListItem[]): boolean {
  return asText(one) === asText(other);
}

/** Without the times, which only keep the order, and with no difference between what is false and what is unset. */
function asText(funds: WatchListItem[]): string {
  const told = funds.map((fund) => watchListItemOf({ ...fund, createTime: undefined }));
  return JSON.stringify(told, (_, value) => value || undefined);
}

function haveSameOrder(one: WatchListItem[], other: WatchListItem[]): boolean {
  return one.length === other.length && one.every(({ code }, index) => code === other[index]?.code);
}

/** The changes that lead from `before` to `after`, put on top of the earlier ones. */
export function changesBetween(before: WatchListItem[], after: WatchListItem[], earlier = noChanges): ListChanges {
  const codesBefore = codesOf(before);
  const codesAfter = codesOf(after);
  const added = [...codesAfter].filter((code) => !codesBefore.has(code));
  const removed = [...codesBefore].filter((code) => !codesAfter.has(code));
  return {
    added: [...earlier.added.filter((code) => codesAfter.has(code)), ...added],
    removed: [...earlier.removed.filter((code) => !codesAfter.has(code)), ...removed],
    isUnsent: earlier.isUnsent || !haveSameOrder(before, after),
  };
}

/**
 * Joins the phone's list with the back-end's. Without changes of its own the phone takes the back-end's over. Else
 * its own order stands and the others follow; what either side took out since they last agreed stays out.
 */
export function mergeLists(
  own: WatchListItem[],
  theirs: WatchListItem[],
  { added, removed, isUnsent }: ListChanges,
): WatchListItem[] {
  const ownByCode = new Map(own.map((fund) => [fund.code, fund]));
  const theirsByCode = new Map(theirs.map((fund) => [fund.code, fund]));
  const kept = own.filter(({ code = "" }) => theirsByCode.has(code) || added.includes(code));
  const others = theirs.filter(({ code = "" }) => !ownByCode.has(code) && !removed.includes(code));
  return (isUnsent ? [...kept, ...others] : theirs).map(({ code }) => ({
    ...ownByCode.get(code),
    ...theirsByCode.get(code),
    userHolding: theirsByCode.get(code)?.userHolding,
  }));
}

function codesOf(funds: { code?: string }[]): Set<string> {
  return new Set(funds.map(({ code = "" }) => code));
}
