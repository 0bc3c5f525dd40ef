import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { LAST_LOOK } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";

const LastLook = record({
  uid: integer,
  /** Whether the first tab showed the holdings card. */
  hasHoldings: truth,
  /** The ids of the quick entries that the user has chosen, separated by commas. */
  entries: text,
  /** Whether the user had a fund account, and whether they could trade with it. */
  isDirectClient: truth,
  isReady: truth,
  /** Whether the user was warned of plans that are too risky, and had the most careful risk type. */
  hasMismatchedPlan: truth,
  isCareful: truth,
});
type LastLook = RecordOf<typeof LastLook>;

/** Returns how the tabs looked to the user last time, so that the next start looks the same. Contains no amounts. */
export function readLastLook(): LastLook {
  const look = readStoredRecord(LAST_LOOK, LastLook);
  return look?.uid && look.uid === sessionStore.uid ? look : {};
}

export function keepLook(change: Omit<LastLook, "uid">): void {
  const { uid } = sessionStore;
  if (uid) storeRecord(LAST_LOOK, LastLook, { ...readLastLook(), ...change, uid });
}
