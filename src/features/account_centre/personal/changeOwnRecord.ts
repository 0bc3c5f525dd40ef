import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";

/** Sends a change of the user's record. What has become of it, which `send` completes with, shows everywhere at once. */
export async function changeOwnRecord(send: () => Promise<Partial<UserInfoVO>>): Promise<void> {
  const { generation } = sessionStore;
  const changes = await send();
  const { user } = sessionStore;
  if (!user || generation !== sessionStore.generation) return;
  sessionStore.setUser({ ...user, ...changes });
  eventBus.fire(new LoginStateEvent("user_logon"));
}
