import { type Box, database } from "./Database";
import { transferData } from "./preferences";
import { type SearchHistoryRecord, SearchHistoryRecordAdapter } from "./recordAdapters";
import { sessionStore } from "./SessionStore";

const MOST = 10;

/**
 * The funds that were opened from the fund search. Users see their own, and those that were opened while nobody was
 * logged in.
 */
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

  /** The latest fund first. Empty until the store is open. */
  entries(): SearchHistoryRecord[] {
    return this.sorted().filter(({ owner = 0 }) => owner === 0 || owner === sessionStore.uid);
  }

  private sorted(): SearchHistoryRecord[] {
    return (this.box?.values() ?? []).sort((a, b) => (b.time ?? 0) - (a.time ?? 0));
  }

  /** Deletes all funds, also those from before the last start of the app. So the store is opened first if necessary. */
  async clear(): Promise<void> {
    if (!this.box) await this.open();
    this.box?.clear();
  }
}

export const searchHistoryStore = new SearchHistoryStore();
