import { list, type RecordOf, record, text, truth } from "@/core/record";
import type { WatchListItem } from "@/core/store/recordAdapters";

const NamedFund = record({ code: text, name: text });

/** What a user changed in a list since the back-end last agreed to it. */
export const ListChanges = record({
  added: list(NamedFund).or([]),
  /** Codes of the funds that were taken out. */
  removed: list(text).or([]),
  /** A new order alone is a change too. */
  isUnsent: truth.or(false),
  /** The list that they led to, once it is out of sight. */
  list: list(NamedFund).leftOut(),
});
export type ListChanges = RecordOf<typeof ListChanges>;

export const noChanges: ListChanges = { added: [], removed: [], isUnsent: false };

/** The same funds with times that keep them in this order. */
export function inOrder(funds: WatchListItem[]): WatchListItem[] {
  const now = Date.now();
  return funds.map((fund, index) => ({ ...fund, createTime: now + funds.length - index }));
}

/** The same funds in the same order, as many of them held. */
export function isSameList(one: WatchListItem[], other: WatchListItem[]): boolean {
  const isHeld = (fund?: WatchListItem) => fund?.userHolding === true;
  return haveSameOrder(one, other) && one.every((fund, index) => isHeld(fund) === isHeld(other[index]));
}

function haveSameOrder(one: WatchListItem[], other: WatchListItem[]): boolean {
  return one.length === other.length && one.every(({ code }, index) => code === other[index]?.code);
}

/** The changes that lead from `before` to `after`, put on top of the earlier ones. */
export function changesBetween(before: WatchListItem[], after: WatchListItem[], earlier = noChanges): ListChanges {
  const codesBefore = codesOf(before);
  const codesAfter = codesOf(after);
  const added = after.filter(({ code = "" }) => !codesBefore.has(code)).map(({ code, name }) => ({ code, name }));
  const removed = [...codesBefore].filter((code) => !codesAfter.has(code));
  return {
    added: [...earlier.added.filter(({ code = "" }) => codesAfter.has(code)), ...added],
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
  const addedCodes = codesOf(added);
  const kept = own.filter(({ code = "" }) => theirsByCode.has(code) || addedCodes.has(code));
  const others = theirs.filter(({ code = "" }) => !ownByCode.has(code) && !removed.includes(code));
  return (isUnsent ? [...kept, ...others] : theirs).map((fund) => ({
    ...fund,
    ...ownByCode.get(fund.code),
    userHolding: theirsByCode.get(fund.code)?.userHolding,
  }));
}

function codesOf(funds: { code?: string }[]): Set<string> {
  return new Set(funds.map(({ code = "" }) => code));
}
