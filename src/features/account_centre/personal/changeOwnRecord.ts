import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";

/** Changes the user's record. `send` completes with the changed fields, which all pages then show at once. */
export async function changeOwnRecord(send: () => Promise<Partial<UserInfoVO>>): Promise<void> {
  const { generation } = sessionStore;
  const changes = await send();
  const { user } = sessionStore;
  if (!user || generation !== sessionStore.generation) return;
  sessionStore.setUser({ ...user, ...changes });
  eventBus.fire(new LoginStateEvent("user_logon"));
}
