import { type Box, database } from "./Database";
import { transferData } from "./preferences";
import { type SearchHistoryRecord, SearchHistoryRecordAdapter } from "./recordAdapters";

const MOST = 10;

/** The funds that the user opened from the fund search. */
export class SearchHistoryStore {
  private box: Box<SearchHistoryRecord> | undefined;

  async open(): Promise<void> {
    const name = `fund-search-history-${transferData.read("uuid", "")}-1`;
    this.box = await database.openTypedBox(name, SearchHistoryRecordAdapter);
  }

  save(fund: SearchHistoryRecord): void {
    const { box } = this;
    if (!box || !fund.code) return;
    const latest = this.entries()[0]?.time ?? 0;
    box.put(fund.code, { ...fund, time: Math.max(Date.now(), latest + 1) });
    for (const { code = "" } of this.entries().slice(MOST)) box.delete(code);
  }

  /** The last one first; none until the store is open. */
  entries(): SearchHistoryRecord[] {
    const records = this.box?.values() ?? [];
    return records.sort((a, b) => (b.time ?? 0) - (a.time ?? 0));
  }

  /** Whether it was opened or not: what an earlier start kept is gone too. */
  async clear(): Promise<void> {
    if (!this.box) await this.open();
    this.box?.clear();
  }
}

export const searchHistoryStore = new SearchHistoryStore();
