import { Field, list, type RecordOf, record, text, truth } from "@/core/record";
import { type WatchListItem, watchListItemOf } from "@/core/store/recordAdapters";

const KeptFund = new Field<WatchListItem>((value) => watchListItemOf(value as WatchListItem), watchListItemOf);

/**
 * What a user has changed in their list and the back-end hasn't accepted yet. The changes stay until an upload succeeds,
 * even if the back-end's list already has them, because an earlier upload without a reply may still arrive and undo them.
 */
export const ListChanges = record({
  /** The codes of the funds that were added. `removed` has those of the funds that were removed. */
  added: list(text).or([]),
  removed: list(text).or([]),
  /** Whether something has to be sent, which may be only a new order of the funds. */
  isUnsent: truth.or(false),
  /** The whole list of a user who has logged out, or of a guest until it is known who has logged in. */
  list: list(KeptFund).leftOut(),
});
export type ListChanges = RecordOf<typeof ListChanges>;

export const noChanges: ListChanges = { added: [], removed: [], isUnsent: false };

/** Returns the funds with new creation times, so that they keep this order when the list is sorted by these times. */
export function withCreateTimes(funds: WatchListItem[]): WatchListItem[] {
  const now = Date.now();
  return funds.map((fund, index) => ({ ...fund, createTime: now + funds.length - index }));
}

/** Whether the lists have the same funds with the same data, in the same order. */
export function isSameList(one: WatchListItem[], other: WatchListItem[]): boolean {
  return asText(one) === asText(other);
}

/**
 * Returns the funds as a text, to compare lists. The text lacks the creation times, because they only serve to sort the
 * funds, and values like `false`, 0 and "", because they mean the same as a missing value.
 */
function asText(funds: WatchListItem[]): string {
  const told = funds.map((fund) => watchListItemOf({ ...fund, createTime: undefined }));
  return JSON.stringify(told, (_, value) => value || undefined);
}

function haveSameOrder(one: WatchListItem[], other: WatchListItem[]): boolean {
  return one.length === other.length && one.every(({ code }, index) => code === other[index]?.code);
}

/** Returns the changes that lead from `before` to `after`, added to the earlier ones. */
export function changesBetween(before: WatchListItem[], after: WatchListItem[], earlier = noChanges): ListChanges {
  const codesBefore = codesOf(before);
  const codesAfter = codesOf(after);
  return {
    ...earlier,
    added: [...codesAfter].filter((code) => !codesBefore.has(code) || earlier.added.includes(code)),
    removed: [...new Set([...earlier.removed, ...codesBefore])].filter((code) => !codesAfter.has(code)),
    isUnsent: earlier.isUnsent || !haveSameOrder(before, after),
  };
}

/**
 * Merges the phone's list with the back-end's. If the phone's list has no unsent changes, the back-end's replaces it.
 * Otherwise the phone's order stands, and the back-end's other funds follow. Funds that either side has removed stay
 * out, unless the user has added them again on the phone.
 */
export function mergeLists(
  local: WatchListItem[],
  remote: WatchListItem[],
  { added, removed, isUnsent }: ListChanges,
): WatchListItem[] {
  const localByCode = new Map(local.map((fund) => [fund.code, fund]));
  const remoteByCode = new Map(remote.map((fund) => [fund.code, fund]));
  const kept = local.filter(({ code = "" }) => remoteByCode.has(code) || added.includes(code));
  const others = remote.filter(({ code = "" }) => !localByCode.has(code) && !removed.includes(code));
  return (isUnsent ? [...kept, ...others] : remote).map(({ code }) => ({
    ...localByCode.get(code),
    ...remoteByCode.get(code),
    userHolding: remoteByCode.get(code)?.userHolding,
  }));
}

function codesOf(funds: { code?: string }[]): Set<string> {
  return new Set(funds.map(({ code = "" }) => code));
}
