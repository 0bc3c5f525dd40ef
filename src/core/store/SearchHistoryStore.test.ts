/*
 * Exercises `SearchHistoryStore` against the real box and the shared `sessionStore`, whose token
 * and user decide which funds `entries` lets through. The record adapters are registered once
 * before both tests, and each test opens its store before it expects anything to be kept.
 */
import { expect, test } from "vitest";
import { registerRecordAdapters } from "./recordAdapters";
import { SearchHistoryStore } from "./SearchHistoryStore";
import { sessionStore } from "./SessionStore";
import { UserInfoVO } from "./UserInfoVO";

registerRecordAdapters();

test("keeps the ten funds visited last, the last one first, until it is cleared", async () => {
  const history = new SearchHistoryStore();
  // Ignored, as `save` returns early while there is no box.
  history.save({ code: "000000" });
  await history.open();
  // The eleventh different code, "11", pushes out "9", the oldest. Saving "3" again replaces its
  // record under the same key, so it moves to the front without a duplicate.
  for (const code of ["9", "1", "2", "3", "4", "5", "6", "7", "8", "10", "11", "3"]) history.save({ code });
  expect(history.entries().map(({ code }) => code)).toEqual(["3", "11", "10", "8", "7", "6", "5", "4", "2", "1"]);

  await new SearchHistoryStore().clear();
  expect(history.entries()).toEqual([]);
});

test("the funds of a user are hidden until they log in again, those of a guest aren't", async () => {
  const history = new SearchHistoryStore();
  await history.open();
  const codes = () => history.entries().map(({ code }) => code);
  const logIn = (uid: number) => {
    sessionStore.setToken("token");
    sessionStore.setUser(UserInfoVO.read({ uid }));
  };
  history.save({ code: "1" });
  logIn(10001);
  history.save({ code: "2" });
  expect(codes()).toEqual(["2", "1"]);
  sessionStore.clear();
  expect(codes()).toEqual(["1"]);
  history.save({ code: "3" });
  logIn(10002);
  expect(codes()).toEqual(["3", "1"]);
  logIn(10001);
  expect(codes()).toEqual(["3", "2", "1"]);
});
