import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { LAST_LOOK } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";

const LastLook = record({
  uid: integer,
  /** Whether the first tab began with the holdings card. */
  hasHoldings: truth,
  /** The ids of the quick entries that the user chose. */
  entries: text,
  /** Whether 我的 was that of an investor with a fund account, and of one who could trade. */
  isDirectClient: truth,
  isReady: truth,
  /** Whether 我的 had its notice of plans that are too risky, and in the words for the most careful. */
  hasMismatchedPlan: truth,
  isCareful: truth,
});
type LastLook = RecordOf<typeof LastLook>;

/** How the tabs looked to the present user last, so that the next start looks the same at once. It holds no amounts. */
export function readLastLook(): LastLook {
  const look = readStoredRecord(LAST_LOOK, LastLook);
  return look?.uid && look.uid === sessionStore.uid ? look : {};
}

export function keepLook(change: Omit<LastLook, "uid">): void {
  const { uid } = sessionStore;
  if (uid) storeRecord(LAST_LOOK, LastLook, { ...readLastLook(), ...change, uid });
}
