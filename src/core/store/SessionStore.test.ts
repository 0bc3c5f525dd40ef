/*
 * Checks how a login is stored, restored and compared with the next one across simulated restarts.
 * `newProcess` yields a fresh `sessionStore` whose box is still closed, and `started` also opens
 * and restores it, in that order, since `restore` reads the token from the box.
 */
import { expect, test, vi } from "vitest";
import { UserInfoVO } from "./UserInfoVO";

/** Loads the modules again, as after a restart of the app. What was stored is still there. */
async function newProcess() {
  vi.resetModules();
  const { registerRecordAdapters } = await import("./recordAdapters");
  registerRecordAdapters();
  await (await import("./preferences")).transferData.init();
  return (await import("./SessionStore")).sessionStore;
}

async function started() {
  const session = await newProcess();
  await session.open();
  session.restore();
  return session;
}

test("a login survives restarts of the app until the session is ended", async () => {
  const first = await started();
  expect(first.isLoggedIn).toBe(false);
  first.setToken("one");
  const second = await started();
  expect(second.token).toBe("one");

  // Imported only after the latest `started`, because each module reset creates another event bus,
  // and `second` fires on the current one.
  const { eventBus } = await import("../EventBus");
  const events: object[] = [];
  eventBus.onAny((event) => events.push(event));
  second.clear();
  expect((await started()).isLoggedIn).toBe(false);
  expect(events).toMatchObject([{ name: "user_logout" }]);
});

test.each([
  ["the same user", 1, false],
  ["another user", 2, true],
])(
  "after an expired login, the work of its session belongs to somebody else if %s logs in: %s",
  async (_, uid, isStrange) => {
    const last = await started();
    last.setToken("one");
    last.setUser(UserInfoVO.read({ uid: 1 }));
    const session = await started();
    const { generation } = session;
    session.clear();
    // The restored session has generation 0, `clear` makes it 1 and this login 2. Until `setUser`,
    // generation 0 counts as somebody else's. Then uid 1 matches the stored uid, while uid 2 sets
    // `othersUntil` to 0.
    session.setToken("two");
    expect(session.isSomebodyElses(generation)).toBe(true);
    session.setUser(UserInfoVO.read({ uid }));
    expect(session.isSomebodyElses(generation)).toBe(isStrange);
  },
);

test("a login isn't lost if it comes before the store is open", async () => {
  (await started()).setToken("old");
  const session = await newProcess();
  // There is no box yet, so the token stays in memory only. As the generation is now 1, `restore`
  // writes "new" over "old" instead of reading "old".
  session.setToken("new");
  await session.open();
  session.restore();
  expect(session.token).toBe("new");
  expect((await started()).token).toBe("new");
});
