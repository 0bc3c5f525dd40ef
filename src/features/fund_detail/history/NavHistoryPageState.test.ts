/*
 * Drives the page state against a simulated back-end that is reset before each test. Each reply is
 * set up before the call that uses it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { success, worldAt } from "../../../../tests/world";
import { NavHistoryPageState } from "./NavHistoryPageState";

const world = worldAt(location.origin);
beforeEach(() => world.reset());

const PATH = "/market/fund/historyNetWorth";
/**
 * Makes consecutive days: days(50, 12) gives day 50 to day 61.
 */
const days = (first: number, count: number) =>
  success(Array.from({ length: count }, (_, index) => ({ stage: `day ${first + index}` })));

test("a part of the list that failed is requested again, and a day that has moved to the next part is shown once", async () => {
  const state = new NavHistoryPageState("000003");
  await world.reply({ path: PATH, body: days(1, 50) });
  state.start();
  await vi.waitFor(() => expect(state.days.rows).toHaveLength(50));
  await world.reply({ path: PATH, status: 500 });
  await state.days.loadMore();
  expect(state.days.ending).toBe("failed");
  // Day 50 also ended the first part, so 50 + 12 rows make 61. Twelve is less than a full part,
  // which ends the list.
  await world.reply({ path: PATH, body: days(50, 12) });
  await state.days.loadMore();
  expect(state.days.rows.map(({ stage }) => stage)).toEqual(Array.from({ length: 61 }, (_, day) => `day ${day + 1}`));
  expect(state.days.ending).toBe("end");
  const asked = await world.requests(PATH);
  // The failure did not advance the page number, so 2 is requested twice.
  expect(asked.map(({ query }) => query.pageNum)).toEqual(["1", "2", "2"]);
});
