import { expect, test } from "vitest";
import { eventBus } from "../EventBus";
import { LoginStateEvent } from "../events";
import { registerRecordAdapters } from "./recordAdapters";
import { SessionStore } from "./SessionStore";
import type { UserInfoVO } from "./UserInfoVO";

registerRecordAdapters();

let running: SessionStore | undefined;

/** A new process, after the last one has ended. */
async function started(session = new SessionStore()): Promise<SessionStore> {
  running?.close();
  running = session;
  await session.open();
  session.restore();
  return session;
}

test("a login outlives the process until it is ended", async () => {
  const first = await started();
  expect(first.isLoggedIn).toBe(false);
  first.setToken("one");
  const second = await started();
  expect(second.token).toBe("one");

  const events: LoginStateEvent[] = [];
  eventBus.on(LoginStateEvent, (event) => events.push(event));
  second.clear();
  expect((await started()).isLoggedIn).toBe(false);
  expect(events).toEqual([new LoginStateEvent("user_logout")]);
});

test("a login leaves nothing of the user before it", async () => {
  const session = await started();
  session.setUser({ mobile: "13800000001" } as UserInfoVO);
  session.setToken("another user's");
  expect(session.user).toBeUndefined();
});

test("a login that was quicker than the store stays, and is kept", async () => {
  (await started()).setToken("old");
  const session = new SessionStore();
  session.setToken("new");
  await started(session);
  expect(session.token).toBe("new");
  expect((await started()).token).toBe("new");
});
