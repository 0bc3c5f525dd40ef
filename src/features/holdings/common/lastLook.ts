import { integer, list, type RecordOf, record, text, truth } from "@/core/record";
import { LAST_LOOK } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";

const LastLook = record({
  uid: integer,
  /** Whether the first tab showed the holdings card. */
  hasHoldings: truth,
  /** The ids of the quick entries that the user has chosen, separated by commas. */
  entries: text,
  /** Whether the user had a fund account. */
  isDirectClient: truth,
  /** Whether the user could trade with the fund account. */
  isReady: truth,
  /** Whether the user had a plan that was too risky for them. */
  hasMismatchedPlan: truth,
  /** Whether the user had the lowest risk type. */
  isCareful: truth,
  /** The codes of the product groups that the tab 我的 showed. `undefined` if the user had no assets. */
  groups: list(text),
});
type LastLook = RecordOf<typeof LastLook>;

/** Returns what is stored about the user, so that the tabs look as before when the app starts. Contains no amounts. */
export function readLastLook(): LastLook {
  const look = readStoredRecord(LAST_LOOK, LastLook);
  return look?.uid && look.uid === sessionStore.uid ? look : {};
}

export function keepLook(change: Omit<LastLook, "uid">): void {
  const { uid } = sessionStore;
  if (uid) storeRecord(LAST_LOOK, LastLook, { ...readLastLook(), ...change, uid });
}
