import { type Box, database } from "./Database";
import { transferData } from "./preferences";
import { type SearchHistoryRecord, SearchHistoryRecordAdapter } from "./recordAdapters";
import { sessionStore } from "./SessionStore";

const MOST = 10;

/** The funds that the user opened from the fund search. Only he sees them; those that a guest opened are everybody's. */
export class SearchHistoryStore {
  private box: Box<SearchHistoryRecord> | undefined;

  async open(): Promise<void> {
    const name = `fund-search-history-${transferData.read("uuid", "")}-1`;
    this.box = await database.openTypedBox(name, SearchHistoryRecordAdapter);
  }

  save(fund: SearchHistoryRecord): void {
    const { box } = this;
    if (!box || !fund.code) return;
    const latest = this.sorted()[0]?.time ?? 0;
    box.put(fund.code, { ...fund, owner: sessionStore.uid, time: Math.max(Date.now(), latest + 1) });
    for (const { code = "" } of this.entries().slice(MOST)) box.delete(code);
  }

  /** The last one first; none until the store is open. */
  entries(): SearchHistoryRecord[] {
    return this.sorted().filter(({ owner = 0 }) => owner === 0 || owner === sessionStore.uid);
  }

  private sorted(): SearchHistoryRecord[] {
    return (this.box?.values() ?? []).sort((a, b) => (b.time ?? 0) - (a.time ?? 0));
  }

  /** Whether it was opened or not: what an earlier start kept is gone too. */
  async clear(): Promise<void> {
    if (!this.box) await this.open();
    this.box?.clear();
  }
}

export const searchHistoryStore = new SearchHistoryStore();
