import { expect, test } from "vitest";
import { registerRecordAdapters } from "./recordAdapters";
import { SearchHistoryStore } from "./SearchHistoryStore";

registerRecordAdapters();

test("keeps the ten funds visited last, the last one first, until it is cleared", async () => {
  const history = new SearchHistoryStore();
  history.save({ code: "000000" });
  await history.open();
  for (const code of ["9", "1", "2", "3", "4", "5", "6", "7", "8", "10", "11", "3"]) history.save({ code });
  expect(history.entries().map(({ code }) => code)).toEqual(["3", "11", "10", "8", "7", "6", "5", "4", "2", "1"]);

  await new SearchHistoryStore().clear();
  expect(history.entries()).toEqual([]);
});
