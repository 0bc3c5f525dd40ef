import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { FIRST_TAB_LOOK } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";

const LastLook = record({
  uid: integer,
  /** Whether the tab began with the holdings card. */
  hasHoldings: truth,
  /** The ids of the quick entries that the user chose. */
  entries: text,
});
type LastLook = RecordOf<typeof LastLook>;

/** How the tab looked to the present user last, so that the next start looks the same at once. It holds no amounts. */
export function readLastLook(): LastLook {
  const look = readStoredRecord(FIRST_TAB_LOOK, LastLook);
  return look?.uid && look.uid === sessionStore.uid ? look : {};
}

export function keepLook(change: Omit<LastLook, "uid">): void {
  const { uid } = sessionStore;
  if (uid) storeRecord(FIRST_TAB_LOOK, LastLook, { ...readLastLook(), ...change, uid });
}
